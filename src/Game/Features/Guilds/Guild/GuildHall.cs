/*
 * Draws a guild's stage: its emblem and flag above up to seven members standing as animated
 * figures. Build makes the node tree once with its guests hidden, and Show then fills it from a
 * guild; calling Show again updates the same guests in place. A guest compares the new member with
 * the one it holds, so only newcomers make an entrance. Start runs the Talk routine, which reads
 * the guests' current members to pick who speaks in the one shared bubble.
 */
using Game.Profiles;

namespace Game.Guild;

/// <summary>The stage of a guild: its emblem over the hearth, and its members standing in the hall as their avatars.</summary>
public sealed class GuildHall : Component
{
    public const float Height = 600;

    public static readonly Theme Theme = new("MENU_GUILD", 0x3F6FE0)
    {
        Keeper = "guild_vendor",
        Ribbon = Style.Blue,
        Pattern = "banners",
        Air = Air.Embers,
    };

    const int SmallTalk = 12;
    const float TalkSeconds = 4;

    /// <summary>In the order in which they are taken: the leader stands in the middle.</summary>
    static readonly (float X, float Y, float Scale)[] places =
    [
        (0, 44, 0.84f),
        (-200, 44, 0.8f),
        (200, 44, 0.8f),
        (-104, 112, 0.64f),
        (104, 112, 0.64f),
        (-296, 104, 0.66f),
        (296, 104, 0.66f),
    ];

    readonly List<Guest> guests = [];
    UI_GuildWidget_Emblem emblem = null!;
    Sprite flag = null!;
    Widget bubble = null!;
    Stack balloon = null!;
    Label speech = null!;

    public static GuildHall Build()
    {
        var hall = new GuildHall { emblem = UI_GuildWidget_Emblem.Build(170), flag = Kit.Icon(Kit.Atlas, "flag_icon__00", 54) };
        // One guest for each entry of places, in the same order, because Show matches members to
        // guests by index.
        hall.guests.AddRange(places.Select(static place => Guest.Build(place.X, place.Y, place.Scale)));
        hall.balloon = Kit.Down(0, hall.speech = Kit.Prose("", 250, Token.Caption)).On("speech", padding: 14).Pivoted(0.5f, 0);
        hall.bubble = new Node("bubble", hall.balloon, Kit.Part("speech_tip").At(0, -8)).Off().Add(new Widget());
        // The guests go in reversed, so the small back row comes first among the siblings and the
        // leader's place last.
        return new Node(
            "hall",
            Kit.Part("rays_gold").Sized(460, 460).Faded(0.5f).Spinning(6).At(0, 384),
            new Node("sign", hall.emblem, hall.flag.At(62, -56)).At(0, 384).With(new Bob(4, 4)),
            Kit.Group([.. hall.guests.Select(static guest => guest.Node).Reverse()]),
            hall.bubble
        ).Add(hall);
    }

    /// <summary>The leader and the player, then whoever was here last.</summary>
    public void Show(GuildData guild)
    {
        emblem.RefreshVisuals(guild.Settings);
        flag.Show(Kit.Atlas, guild.Settings.FlagPicture, 54);
        // True sorts first when descending: the leader takes place 0, the player place 1 (or 0 if
        // they lead), and the rest follow by last login.
        var present = guild
            .Members.OrderByDescending(member => guild.RoleOf(member.Id) == GuildRole.Leader)
            .ThenByDescending(static member => member.Profile.IsSelf)
            .ThenByDescending(static member => member.Profile.LastLogin)
            .ToList();
        // With three members, guests 3 to 6 get null and hide. The delay grows with the place, so
        // the seventh enters 0.36 s after the first.
        foreach (var (i, guest) in guests.Index())
            guest.Show(present.ElementAtOrDefault(i), guild, delay: i * 0.06f);
    }

    protected override void Start() => StartRoutine(Talk());

    IEnumerator Talk()
    {
        // Starts at a random line and moves on by one each round, even when nobody can speak; the
        // modulo below turns 12 back into 0.
        for (var line = GameRandom.Shared.Next(SmallTalk); ; line++)
        {
            yield return Wait.RealSeconds(1.5f);
            // Looked up anew each round, since Show may have changed the members during the waits.
            // Empty places and the player never speak.
            var others = guests.FindAll(static guest => guest.Member is { Profile.IsSelf: false });
            if (others.Count == 0)
                continue;
            var speaker = others[GameRandom.Shared.Next(others.Count)];
            speaker.Hop();
            speech.Text = LanguageManager.Get($"guild_small_talk_{line % SmallTalk}");
            bubble.At(speaker.Node.X, 204 + speaker.Node.Y * 0.2f).Node.Active = true;
            // Keeps the text within 220 of the middle while the tip stays over the speaker: at X
            // 296 the balloon shifts by 220 - 296 = -76, at 200 by 0.
            balloon.Node.X = Math.Clamp(speaker.Node.X, -220, 220) - speaker.Node.X;
            Motion.Pop(bubble);
            yield return Wait.RealSeconds(TalkSeconds);
            bubble.AlphaTo(0, 0.2f).RealTime();
        }
    }

    sealed class Guest : Component
    {
        const float FigureScale = 2.9f;

        Sprite figure = null!,
            crown = null!;
        UISpriteAnimation animation = null!;
        Label name = null!;

        public GuildMember? Member { get; private set; }

        public static Guest Build(float x, float y, float scale)
        {
            var guest = new Guest
            {
                figure = new Node("figure").Add(new Sprite { Atlas = AtlasManager.Battle, Pivot = new(0.5f, 0) }),
                crown = Kit.Icon(Kit.Atlas, "crown", 34),
                name = Kit.Loud("", Token.Caption).Named("player name"),
            };
            // The rate grows with the distance from the middle, 7 at X 0 and 8 at 200, so
            // neighbours do not move in step.
            guest.animation = guest.figure.Node.Add(new UISpriteAnimation { framesPerSecond = 7 + Math.Abs(x) / 200, loop = true });
            var body = new Node("body", Kit.Part("shadow_floor").Sized(150, 34).At(0, 4), guest.figure.Scaled(FigureScale));
            body.Scale = new(x > 0 ? -scale : scale, scale); // all look to the middle
            // True for the first three places (0.8 and up). The others, at 0.64 and 0.66, show
            // neither name nor crown.
            var isInFront = scale > 0.7f;
            var tag = Kit.Across(Token.S4, guest.crown, guest.name).At(0, -14);
            tag.Node.Active = isInFront;
            return new Node("guest", body, tag, Kit.Touch(100, 190 * scale, guest.Tapped).At(0, 95 * scale)).At(x, y).Off().Add(guest);
        }

        public void Show(GuildMember? member, GuildData guild, float delay)
        {
            // Must be compared before Member is overwritten. The same member shown again only has
            // name, colour and crown refreshed, without a new entrance.
            var arrives = member?.Id != Member?.Id;
            Member = member;
            if (!(Node.Active = member is not null))
                return;
            var profile = member!.Profile;
            // Cut before escaping, so the cut cannot split an escape sequence. 13 characters stay
            // whole; 14 become 12 and an ellipsis.
            name.Text = Label.Escape(profile.ShownName.Length > 13 ? profile.ShownName[..12] + "…" : profile.ShownName);
            name.Colour = profile.IsSelf ? Token.Good : Token.TextLight;
            crown.Node.Active = guild.RoleOf(member.Id) == GuildRole.Leader;
            if (!arrives)
                return;
            var hero = HeroDB.GetAllHeroDataRaw().FirstOrDefault(raw => raw._index == profile.AvatarIndexRaw)?._name ?? HeroName.Joe;
            animation.namePrefix = new HeroData((int)hero, 1).Prefix + "_idle_";
            animation.ResetToBeginningAndPlay();
            // Ends an entrance still running, which would otherwise go on changing the scale set
            // here.
            Tweens.Complete(Node);
            Node.Scale = Vector2.Zero;
            Node.ScaleTo(1, 0.25f).Delay(delay).Ease(Ease.BackOut(1)).RealTime();
        }

        public void Hop()
        {
            // Finishes a jump in progress first, so that Position is the resting place again and
            // quick taps do not carry the figure upwards.
            Tweens.Complete(figure.Node);
            figure.Node.JumpTo(figure.Node.Position, 24, 0.3f).RealTime();
        }

        void Tapped()
        {
            SoundManager.Click(true);
            Hop();
            // Member is set here, because a guest without one is inactive and cannot be tapped.
            UI_ProfileScreen.LaunchProfilePopup(Member!.Profile);
        }
    }
}
