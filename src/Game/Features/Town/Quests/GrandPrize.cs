namespace Game.Quests;

/// <summary>The reward for a whole page of tasks, on a banner above them.</summary>
public sealed class GrandPrize : Component, IShows<TaskInfo>
{
    const float High = 160;

    RewardRow rewards = null!;
    Label text = null!;
    Bar bar = null!;
    Sprite tick = null!;
    ButtonHelper button = null!;
    TaskInfo task = null!;

    public static GrandPrize Build()
    {
        var own = new GrandPrize();
        return Kit.ThemeCard(Kit.PageWidth, High)
            .Named("grand prize")
            .Holding(
                Kit.Part("rays_gold").Sized(200, 200).Faded(0.7f).Spinning(14).Node.At(-272, 2),
                own.rewards = Kit.Rewards(116).At(-272, 2),
                Kit.Loud("grand_prize", 34, 360).Golden().Left().At(-186, 44),
                own.text = Kit.Loud("", Token.Caption, 360).Left().At(-186, 4),
                own.bar = Kit.Bar(360, Style.Amber, height: 32).At(-6, -40),
                own.button = Kit.Button("kit_claim", own.Tapped, Style.Primary, 148, Token.ButtonRow).Named("take").At(269, 2),
                own.tick = Kit.Icon(Kit.Atlas, "check", 72).At(269, 2)
            )
            .Node.Add(own);
    }

    public void Show(TaskInfo data)
    {
        task = data;
        rewards.Show(data.Rewards, data.Claimed);
        text.Text = Kit.Translate(data.Text);
        bar.Text!.Text = $"{data.Have}/{data.Need}";
        bar.Run(data.Have / (float)data.Need);
        tick.Node.Active = data.Claimed;
        button.Node.Active = !data.Claimed;
        button.Usable(data.IsReady);
    }

    void Tapped()
    {
        if (task.IsReady)
            Kit.Claim(task.Claim, rewards.Tiles);
        else
            Core.Refuse(text.Text);
    }
}
