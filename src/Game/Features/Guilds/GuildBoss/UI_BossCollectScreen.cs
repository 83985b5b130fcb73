/*
 * Shows the player what a slain guild boss pays, and claims it. The popup draws one card per
 * BossRole, each with its holder and prizes, above a summary of the player's own share. Open
 * stores the boss and the callback, Build lays out empty cards, and Setup fills them. The claim
 * button pays through Bosses.Collect, closes the popup and then runs the callback.
 */
namespace Game.GuildBoss;

/// <summary>One role on a guild boss: who holds it, and what it pays.</summary>
sealed class UI_BossCollectWidget : Component
{
    const float Height = 154;

    BossRole role;
    Sprite card = null!,
        checkmark = null!;
    UI_AvatarWidget avatar = null!;
    Badge level = null!;
    Label holder = null!;
    RewardRow prizes = null!;

    /// <summary>
    /// Feeds the icon name, the title key and the description key, so renaming a BossRole member
    /// needs matching pictures and texts.
    /// </summary>
    string Word => role.ToString().ToLowerInvariant();

    /// <summary>All four, two by two.</summary>
    public static Node Grid(float width, out UI_BossCollectWidget[] roles)
    {
        // Cards follow the order of the enum, and the grid below needs at least four values; a
        // fifth would be built but not placed.
        roles = [.. Enum.GetValues<BossRole>().Select(role => Build(role, (width - Token.S12) / 2))];
        return Kit.Down(Token.S12, Kit.Across(Token.S12, roles[0], roles[1]), Kit.Across(Token.S12, roles[2], roles[3]));
    }

    static UI_BossCollectWidget Build(BossRole role, float width)
    {
        const float face = 62;
        // Positions count from the card's centre. At a width of 340, left is -152 and the text
        // gets 340 - 36 - 62 - 12 = 230.
        var (w, left, room) = (
            new UI_BossCollectWidget { role = role, avatar = Kit.Avatar(ground: "blue", takesTap: false) },
            -width / 2 + 18,
            width - 36 - face - 12 // the level stands out of the face
        );
        return (w.card = Kit.Card(width, Height))
            .Named(w.Word)
            .Holding(
                Kit.Icon(Kit.Atlas, "boss_icon_" + w.Word, 60).At(left + 32, -30),
                Kit.Heading($"guild_{w.Word}_title", Token.Body, room).Left().At(left, 52),
                w.holder = Kit.Text("", Token.Caption, room).Soft().Left().Named("player name").At(left, 25),
                w.avatar.Scaled(0.52f).Holding(w.level = Kit.Badge("1", "teal").Scaled(1.35f).At(-36, -36)).At(width / 2 - 42, 40),
                w.prizes = Kit.Rewards(72, 170).From(1).At(-left, -28),
                w.checkmark = Kit.Icon(Kit.Atlas, "check", 40).At(left + 62, -46)
            )
            .Node.Add(w);
    }

    public void Show(GuildBossData boss)
    {
        var isMine = checkmark.Node.Active = boss.Holds(UserProfile.PlayFabID!, role);
        card.Name = isMine ? "card_gold" : "card";
        // Without a holder the card explains the role instead of naming someone.
        var who = boss.HolderOf(role);
        holder.Text = who is null ? LanguageManager.Get($"boss_role_{Word}") : Bosses.NameOf(who);
        // Many can be participants, so that card shows the player's own avatar if they took part.
        // The other roles show their holder's.
        var member = UserData.MyGuildData?.GetMember(role == BossRole.Participant && isMine ? UserProfile.PlayFabID : who)?.Profile;
        // A holder who is no longer in the guild has no member record: the avatar is hidden, but
        // the name above is still shown.
        if (avatar.Node.Active = member is not null)
        {
            avatar.RefreshMe(member!.AvatarIndexRaw);
            level.Show(member.XpLevel.ToString());
        }
        prizes.Show([.. boss.GetRewards(TuningDB.Table, role).Where(static prize => prize.Amount > 0)]);
        // Prizes fade only when the boss is slain and the role went to someone else; until then
        // they can still be won.
        prizes.Get<Widget>()!.Alpha = isMine || !boss.IsSlayed ? 1 : 0.4f;
    }
}

/// <summary>The player's share of a slain boss.</summary>
public sealed class UI_BossCollectScreen : PopupHelper
{
    GuildBossData boss = null!;
    Action collected = null!;
    UI_BossCollectWidget[] roles = [];
    RewardRow summary = null!;

    public static void Open(GuildBossData boss, Action collected) =>
        Screens.Open<UI_BossCollectScreen>(s => (s.boss, s.collected) = (boss, collected));

    [Layout("UI/BossCollectScreen")]
    static Node Build(UI_BossCollectScreen s) =>
        Kit.Dialog(
            s,
            BossLooks.Bay,
            "boss_defeated_title",
            UI_BossCollectWidget.Grid(Kit.DialogWidth, out s.roles),
            Kit.Down(Token.S8, Kit.Heading("boss_your_rewards"), s.summary = Kit.Rewards(116, Kit.DialogWidth - Token.S48))
                .On("well_paper", Kit.DialogWidth),
            Kit.Footer(Kit.Button("kit_claim", s.OnCollectClicked, height: Token.ButtonPrompt).Named("claim"))
        );

    protected override void Setup()
    {
        foreach (var role in roles)
            role.Show(boss);
        // The same summary that Bosses.Collect pays, so the tiles match what the player receives.
        summary.Show(boss.GetRewardsSummary(TuningDB.Table, UserProfile.PlayFabID!));
        SoundManager.PlaySFX(SFX.CollectShimmer);
    }

    void OnCollectClicked()
    {
        // Stops a second tap while the popup is closing, and a claim that would run across a daily
        // reset.
        if (quitClicked || MivvoHelper.CheckForDailyReset())
            return;
        Kit.Claim(() => Bosses.Collect(boss), summary.Tiles);
        QuitPopup();
        // Runs last, after the claim, so the opening screen can redraw with the boss already
        // collected.
        collected();
    }
}
