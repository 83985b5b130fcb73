namespace Game;

/// <summary>A row of tabs, made by <see cref="Kit.Tabs"/>. One is always chosen; its page, if it has one, fades in.</summary>
public sealed class UI_TabHelper : Component
{
    /// <param name="ButtonName">The text or its key.</param>
    /// <param name="IconName">A picture at its left.</param>
    /// <param name="Fader">The page that it shows.</param>
    public sealed record TabInfo(string ButtonName, string IconName = "", Widget? Fader = null);

    readonly List<UI_TabWidget> tabs = [];

    /// <summary>Gets the chosen index, after a tap as after <see cref="Select"/>.</summary>
    public Action<int>? OnClick;

    public IReadOnlyList<UI_TabWidget> Tabs => tabs;
    public int IndexSelected { get; private set; }

    internal void SetupTabs(ReadOnlySpan<TabInfo> infos, float totalWidth, float height)
    {
        var width = (totalWidth - (infos.Length - 1) * Token.S8) / infos.Length;
        for (var i = 0; i < infos.Length; i++)
        {
            var tab = UI_TabWidget.Build(this, infos[i], i, width, height);
            tabs.Add(tab);
            Node.Add(tab.Node.At((i - (infos.Length - 1) / 2f) * (width + Token.S8), 0));
        }
    }

    protected override void Awake()
    {
        for (var i = 0; i < tabs.Count; i++)
            tabs[i].Toggle(i == IndexSelected, false);
    }

    internal void TabClicked(int index)
    {
        if (index == IndexSelected)
            return;
        SoundManager.ButtonDown();
        Select(index);
    }

    /// <summary>Changes the tab as a tap does. Choosing the chosen one again does nothing.</summary>
    public void Select(int index)
    {
        if (index == IndexSelected)
            return;
        SoundManager.FastShoosh(false);
        Show(index);
        OnClick?.Invoke(index);
    }

    /// <summary>Only shows it: the page has changed by itself.</summary>
    public void Show(int index)
    {
        IndexSelected = index;
        for (var i = 0; i < tabs.Count; i++)
            tabs[i].Toggle(i == index);
    }

    /// <summary>A badge with the number of things that wait on a tab; none at 0.</summary>
    public void Note(int index, int count, bool isCalm = false) =>
        tabs[index].Note(count > 0 ? Math.Min(count, 99).ToString() : "", isCalm);

    internal void Tint(Theme theme) => tabs.ForEach(tab => tab.Theme = theme);
}

public sealed class UI_TabWidget : Component
{
    UI_TabHelper row = null!;
    ButtonHelper button = null!;
    Widget? page;
    int index;
    bool isOn;

    internal Theme? Theme { get; set; }

    internal static UI_TabWidget Build(UI_TabHelper row, UI_TabHelper.TabInfo info, int index, float width, float height)
    {
        var tab = new UI_TabWidget
        {
            row = row,
            index = index,
            page = info.Fader,
        };
        tab.button = Kit.TabButton(info.ButtonName, info.IconName, width, height, tab.OnClicked);
        return tab.button.Node.Add(tab);
    }

    void OnClicked() => row.TabClicked(index);

    internal void Toggle(bool on, bool move = true)
    {
        if (isOn == on && move)
            return;
        isOn = on;
        button.Face.Name =
            on ? "tab_on"
            : Theme is null ? "tab_off"
            : "tint_card";
        if (Theme is not null)
            button.Face.Colour = on ? Colour.White : Theme.Body;
        button.Text!.Colour = on ? Token.TextLight : Theme?.Light ?? Token.TextSoft;
        if (page is not null)
        {
            Tweens.Complete(page);
            if (on && move)
            {
                page.Alpha = 0;
                page.AlphaTo(1, 0.1f).RealTime();
            }
            else
                page.Alpha = on ? 1 : 0;
        }
        if (!on || !move)
            return;
        Core.GlowMe(button.Icon, 0.5f, 3);
        Core.PunchMe(button.Icon, 0.25f, 0.3f);
    }

    /// <summary>Shows or hides the tab's badge.</summary>
    public void ToggleNotification(bool state) => Note(state ? "!" : "");

    internal void Note(string text, bool isCalm = false) => button.Note(text, isCalm);
}
