using System.Globalization;
using System.Text;

namespace Game;

/// <summary>Flags of the build, small values and texts.</summary>
public static class MivvoValues
{
    [SurvivesRelaunch("Only alternates between two looks or sounds")]
    static bool alternate;

    extension(MivvoHelper)
    {
        /// <summary>The game talks to the development backend.</summary>
        public static bool IsDEV => MivvoEnvironment.IsForce_DEV;

        /// <summary>A development run: it writes the development log.</summary>
        public static bool IsDevEnviro => Core.IsDevelopment || MivvoEnvironment.IsForce_DEV;

        /// <summary>True, false, true …: each read gives the next.</summary>
        public static bool AlternateMe => alternate = !alternate;

        public static string FormatDateTime(DateTime dt) => dt.ToString("yyyy-MM-dd'T'HH:mm:ss.fffK", CultureInfo.InvariantCulture);

        public static string BuildVersionFormatted => $"Android_{TitleData.Build}_A";

        public static string GetGuildPointsString(int raw, bool abbr) =>
            abbr ? Core.ConvertIntToAbbreviatedString(raw * 10L, "F2") : IntX.GuccifyMe(raw * 10L);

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
