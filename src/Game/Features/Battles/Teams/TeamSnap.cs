using Game.Heroes;

namespace Game.Teams;

/// <summary>
/// The deck: six places and the cards that stand on them. Cards stay where they are; what moves is the fighter that each of them
/// shows. Every change is kept at once and travels with the next request.
/// </summary>
public sealed partial class TeamSnap : Component
{
    public const int deckmax = 6;

    static Ref<TeamSnap> instance;
    BattleTeam _snapTeam = new();
    int shownPower;

    /// <summary>The deck that was built last.</summary>
    public static TeamSnap? Instance => instance.Value;

    /// <summary>A card flies to its place: nobody else is lifted meanwhile.</summary>
    public static bool IsSwappin => Time.RealNow < flyingUntil;
    static double flyingUntil;

    /// <summary>Off: the team can only be looked at.</summary>
    public bool IsEditable { get; set; } = true;

    /// <summary>Something has changed by hand.</summary>
    public Action? Changed { get; set; }

    public BattleTeam Shown => _snapTeam;
    public Dictionary<int, HeroData?> Team => _snapTeam.Team;
    public IEnumerable<HeroData> Heroes => Team.OrderBy(static place => place.Key).Select(static place => place.Value).OfType<HeroData>();

    protected override void Awake() => (instance, flyingUntil) = (this, 0);

    /// <summary>The first place on which nobody stands; nothing when the team is full.</summary>
    public int? FreeSlot => Enumerable.Range(0, deckmax).Cast<int?>().FirstOrDefault(slot => Team.GetValueOrDefault(slot!.Value) is null);

    // ---------- showing ----------

    /// <summary>Shows another team. The deck works on a copy.</summary>
    public void RefreshTeam(BattleTeam team, bool animate)
    {
        foreach (var hero in Heroes)
            hero.TeamIndex = -1;
        _snapTeam = new BattleTeam(team);
        for (var slot = 0; slot < deckmax; slot++)
        {
            if (Team.GetValueOrDefault(slot) is null)
                Team.Remove(slot);
            Show(slot);
            if (animate)
                Core.PunchMeSoft(Widgets[slot]);
        }
        UpdateTeamPower();
    }

    /// <summary>Levels and powers may have changed meanwhile.</summary>
    public void RefreshHeroes()
    {
        foreach (var card in Widgets)
            if (card.Node.Active && card.data is { } hero)
            {
                card.UpdateLevel();
                UI_TeamPopup.Plan.Dress(card, hero);
            }
        UpdateTeamPower();
    }

    [OnAnswer(PlayFabCalls.HERO_LEVELUP)]
    static void OnLevelUp(ServerAnswer answer) => Instance?.RefreshHeroes();

    void Show(int slot)
    {
        var hero = Team.GetValueOrDefault(slot);
        Widgets[slot].SetupHeroWidget(hero, slot);
        if (hero is not null)
            UI_TeamPopup.Plan.Dress(Widgets[slot], hero);
        Widgets[slot].Node.Position = slots[slot].HeroPosition;
        Core.SetActive(Widgets[slot], hero is not null);
        slots[slot].Init(hero is not null);
    }

    public void UpdateTeamPower()
    {
        var (from, to) = (shownPower, _snapTeam.GetPower(UI_TeamPopup.Plan.Lift));
        if (to == from)
            return;
        Tweens.Kill(this);
        Tweens
            .Value(this, from, to, 0.4f, value => teamPowerLabel.Text = IntX.GuccifyMe(shownPower = (int)value))
            .Ease(Ease.OutQuad)
            .RealTime();
        Core.PunchMe(teamPowerLabel, 0.3f, 0.12f);
    }

    // ---------- changing ----------

    /// <summary>Puts a fighter on a place, or nobody. Whoever stood there leaves the team.</summary>
    public void Put(int slot, HeroData? hero)
    {
        if (Team.GetValueOrDefault(slot) is { } old)
            old.TeamIndex = -1;
        if (hero is null)
            Team.Remove(slot);
        else
            Team[slot] = hero;
        Show(slot);
    }

    /// <summary>The card begins where another one lies and flies to its own place.</summary>
    public void FlyIn(int slot, Vector2 fromStage, float seconds = 0.25f)
    {
        var card = Widgets[slot];
        flyingUntil = Time.RealNow + seconds;
        Tweens.Complete(card.Node);
        card.Node.StagePosition = fromStage;
        card.Node.MoveTo(slots[slot].HeroPosition, seconds).Ease(Ease.OutExpo).RealTime();
        card.HighlightMe(0.2f);
    }

    /// <summary>A card of the deck was let go over something.</summary>
    internal void SwapHeroes(HeroWidget card, Node? target)
    {
        var (from, place) = (card.MySlot, card.Node.StagePosition);
        if (SlotAt(target) is not { } to || to == from)
        {
            ResetMyPosition(card);
            return;
        }
        SoundManager.PlaySFX(SFX.TileMatch);
        var (mine, other) = (Team[from]!, Team.GetValueOrDefault(to));
        Team.Remove(from);
        Put(to, mine);
        Put(from, other);
        FlyIn(to, place);
        if (other is not null)
            FlyIn(from, slots[to].Node.StagePosition);
        Changed?.Invoke();
    }

    /// <summary>A card of the list was let go over something. Whoever stood there goes back to the list.</summary>
    internal void SwapHeroesFromTheTop(HeroWidget card, Node? target)
    {
        if (SlotAt(target) is not { } to)
        {
            ResetMyPosition(card);
            return;
        }
        SoundManager.PlaySFX(SFX.TileMatch);
        Put(to, card.data);
        Widgets[to].HighlightMe(0.2f);
        Core.PunchMeSoft(Widgets[to]);
        Changed?.Invoke();
    }

    int? SlotAt(Node? target)
    {
        if (target?.GetAbove<UI_HeroSlot>() is { } slot)
            return slot.Index;
        var place = target?.GetAbove<HeroWidget>() is { } card ? Array.IndexOf(Widgets, card) : -1;
        return place >= 0 ? place : null;
    }

    void ResetMyPosition(HeroWidget card)
    {
        card.GlowMe();
        if (Array.IndexOf(Widgets, card) is >= 0 and var slot)
            card.Node.MoveTo(slots[slot].HeroPosition, 0.15f).Ease(Ease.OutQuart).RealTime();
        else
            Core.PunchMeSoft(card);
    }

    // ---------- calling for attention ----------

    public void HighlightSlot(int index, bool on)
    {
        if (index >= 0)
            slots[index].HighlightMe(on);
    }

    public void PunchSlot(int index) => Core.PunchMeSoft(slots[index].bg);

    public void FlashSlot(int index) => slots[index].FlashMe();

    [Reset]
    static void EndFlight() => flyingUntil = 0;
}
