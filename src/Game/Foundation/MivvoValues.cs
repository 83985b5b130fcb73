using System.Globalization;
using System.Text;

namespace Game;

/// <summary>Flags of the build, small values and texts.</summary>
public static class MivvoValues
{
    [SurvivesRelaunch("Only alternates between two looks or sounds")]
    static bool alternate,
        alternate2;

    extension(MivvoHelper)
    {
        /// <summary>The game talks to the development backend.</summary>
        public static bool IsDEV => MivvoEnvironment.IsForce_DEV;

        /// <summary>A development run: it writes the development log.</summary>
        public static bool IsDevEnviro => Core.IsDevelopment || MivvoEnvironment.IsForce_DEV;

        public static bool IsAndroid => true;
        public static bool IsIOS => false;

        /// <summary>True, false, true …: each read gives the next.</summary>
        public static bool AlternateMe => alternate = !alternate;
        public static bool AlternateMe2 => alternate2 = !alternate2;
        public static bool FiftyFifty => Random.Shared.NextSingle() > 0.5f;

        public static int ONE_BILLION => 1_000_000_000;

        /// <summary>Unclamped.</summary>
        public static float Lerp(float first, float second, float t) => (1 - t) * first + t * second;

        public static string FormatDateTime(DateTime dt) => dt.ToString("yyyy-MM-dd'T'HH:mm:ss.fffK", CultureInfo.InvariantCulture);

        public static string FormattedDateTimeNow => MivvoHelper.FormatDateTime(CloudStats.MivvoNow);

        public static string BuildVersionFormatted => $"Android_{TitleData.Build}_A";

        public static string GetGuildPointsString(int raw, bool abbr) =>
            abbr ? Core.ConvertIntToAbbreviatedString(raw * 10L, "F2") : IntX.GuccifyMe(raw * 10L);

        public static string GetFactionCircleSpriteName(ColorType faction) =>
            "hero_class_circle_" + (faction == ColorType.Purple ? "purpleAndWhite" : faction.ToString().ToLowerInvariant());

        /// <summary>At most twenty chunks, read as they are needed.</summary>
        public static IEnumerable<IEnumerable<T>> ChunkList<T>(IEnumerable<T> source, int chunksize) => source.Chunk(chunksize).Take(20);

        /// <summary>Parts of at most so many entries; null when one would overwrite the stalls or artifacts with an empty record.</summary>
        public static List<Dictionary<string, string>>? ChunkDict(Dictionary<string, string> source, int chunksize) =>
            source.Any(entry =>
                entry.Key is nameof(UserDataType.Stalls) or nameof(UserDataType.DragonsData) && entry.Value is null or "" or "[]" or "{}"
            )
                ? null
                : [.. source.Chunk(chunksize).Select(chunk => new Dictionary<string, string>(chunk))];

        /// <summary>A failed call as a report tells it.</summary>
        public static string GenerateMivvoReport(CallError error, string? source = null)
        {
            var report = new StringBuilder();
            report.Append(error.Error).Append(" <MIVVO_CLIENT>");
            if (!string.IsNullOrEmpty(source))
                report.Append(" [").Append(source.ToUpperInvariant()).Append(']');
            report.Append('\n');
            if (error.ErrorMessage.Length > 0)
                report.Append($"{error.ApiEndpoint}: {error.ErrorMessage}\n");
            report.Append($"{error.ApiEndpoint}: Http Code: {error.HttpCode}\nHttp Status: {error.HttpStatus}\n");
            foreach (var (key, texts) in error.ErrorDetails ?? [])
            foreach (var text in texts)
                report.Append($"\n{key}: {text}");
            return report.ToString();
        }
    }
}
