namespace Game;

public static partial class UserData
{
    /// <summary>Which pictures the player may use as an avatar.</summary>
    public static class AvatarsData
    {
        // A number below K is a hero of the table; those of the fantasy event begin at a million.
        public const int K = 1000;
        const int Fantasy = FantasyFigure.FirstAvatar;

        public static int AVATAR_COUNT => HeroDB.GetAllHeroDataRaw().Length;

        public static string GetAvatarTextureName(int raw) =>
            raw switch
            {
                < 0 => "avatar_hero_unkown",
                < K => $"avatar_hero_crop_{raw:00}",
                < Fantasy => $"avatar_fantasy_{raw % K:00}",
                _ => $"avatar_fantasy_{raw % Fantasy:00}",
            };

        /// <summary>Every selectable avatar, with whether the player has unlocked it.</summary>
        public static List<AvatarInfo> LoadAll()
        {
            var unlocked = Read(AccountRecords.Avatars);
            var all = Enumerable.Range(0, AVATAR_COUNT);
            if (FantasyData.IsUnlocked)
                all = all.Concat(FantasyTeamHelper.FantasyAvatarHeroes.Select(static figure => figure.Avatar));
            return [.. all.Select(raw => new AvatarInfo(raw, unlocked.Contains(raw)))];
        }

        public sealed record AvatarInfo(int Raw, bool IsUnlocked)
        {
            /// <summary>The avatar that the player uses.</summary>
            public AvatarInfo()
                : this(Statistics.AvatarIndex, true) { }

            public string TextureName { get; } = GetAvatarTextureName(Raw);
            public bool IsFantasyAvatar => Raw >= Fantasy;
        }
    }
}
