using System.Text.RegularExpressions;
using static Rules.Enums;
using static Rules.XpUnlockRules;

namespace Backend;

/// <summary>What generated players can say: the keys of assets/texts/English/chat_lines.csv, whose head explains them.</summary>
sealed partial class Phrasebook
{
    const string FileName = "chat_lines.csv";

    /// <param name="Role">'a' began the exchange; any other letter is a <see cref="Manner"/>.</param>
    /// <param name="Gaps">The facts that the text names.</param>
    /// <param name="Topics">The features that it speaks of. Only those who have unlocked them join in.</param>
    public sealed record Phrase(string Key, char Role, int Length, string[] Gaps, XpUnlockType[] Topics);

    public sealed record Exchange(string Situation, Phrase[] Turns)
    {
        public XpUnlockType[] Topics { get; } = [.. Turns.SelectMany(turn => turn.Topics).Distinct()];
    }

    /// <summary>The words of an English line, or of its key, that give its topic away.</summary>
    static readonly (XpUnlockType Topic, string[] Words)[] topics =
    [
        (XpUnlockType.Arena, ["arena", "defense", "trophies"]),
        (XpUnlockType.Sewer, ["sewer", "floor"]),
        (XpUnlockType.TechTree, ["mastery", "masteries"]),
        (XpUnlockType.Events, ["_event_", "_dice_", "_ships_", "_cars_", "_slots_"]),
    ];

    readonly List<(string Cue, string Words)> cues;

    public Phrasebook(string texts)
    {
        var lines = Read(Path.Combine(texts, "English", FileName)).ToLookup(line => line.Parts[0]);
        Global = Exchanges("talk");
        Guild = Exchanges("guildtalk");
        Replies = lines["reply"].ToLookup(line => line.Parts[1], line => line.Phrase);
        // Players are understood in every language that has cues. The order is that of the English file.
        var order = lines["cue"].Select(line => line.Parts[1]).ToList();
        cues =
        [
            .. from folder in Directory.EnumerateDirectories(texts)
            let file = Path.Combine(folder, FileName)
            where File.Exists(file)
            from line in Read(file)
            where line.Parts[0] == "cue"
            from words in line.Text.Split('/')
            orderby order.IndexOf(line.Parts[1])
            select (line.Parts[1], words.Any(IsEastAsian) ? Spaced(words).Trim() : Spaced(words)),
        ];

        List<Exchange> Exchanges(string room) =>
            [
                .. lines[room]
                    .GroupBy(line => (Situation: line.Parts[1], Number: line.Parts[2]), line => line.Phrase)
                    .Select(turns => new Exchange(turns.Key.Situation, [.. turns])),
            ];
    }

    public List<Exchange> Global { get; }
    public List<Exchange> Guild { get; }

    /// <summary>By cue or occasion.</summary>
    public ILookup<string, Phrase> Replies { get; }

    /// <summary>What a typed message is about.</summary>
    public string CueOf(string text)
    {
        var words = Spaced(text);
        return ChatRules.IsEmoji(text) ? "emoji"
            : BadWords.HasBadWords(text) ? "rude"
            : cues.Find(cue => words.Contains(cue.Words, StringComparison.Ordinal)).Cue ?? (text.Contains('?') ? "question" : "other");
    }

    /// <summary>Chinese and Japanese have no spaces, and Korean joins endings to a word, so their cues may stand anywhere.</summary>
    static bool IsEastAsian(char letter) => letter >= '\u3040';

    static string Spaced(string text) => NotLetters().Replace($" {text.ToLowerInvariant().Replace("'", "")} ", " ");

    static IEnumerable<(string[] Parts, string Text, Phrase Phrase)> Read(string file) =>
        from line in new TableFile(file).Lines
        let key = line["key"]
        let text = line["text"]
        select (
            key.Split('_'),
            text,
            new Phrase(
                key,
                key[^1],
                text.Length,
                [.. Gap().Matches(text).Select(gap => gap.Groups[1].Value).Distinct()],
                TopicsOf($"{key} {text}")
            )
        );

    static XpUnlockType[] TopicsOf(string line) =>
        [.. from one in topics where one.Words.Any(word => line.Contains(word, StringComparison.OrdinalIgnoreCase)) select one.Topic];

    /// <summary>Whether all that the phrase says can be true of this speaker.</summary>
    public static bool Suits(Phrase phrase, Resident who) =>
        phrase.Topics.All(who.HasUnlocked)
        && phrase.Gaps.All(gap =>
            gap switch
            {
                "floor" => who[StatisticsType.Progress_Sewer] > 0,
                "trophies" => who[StatisticsType.ArenaPoints] > 0,
                "guild" => who.Guild is not null,
                _ => true,
            }
        );

    /// <param name="addressed">Who began the exchange, or is answered.</param>
    /// <param name="luck">The same for a whole exchange, so that everybody means the same fighter.</param>
    public static ChatLine Say(Phrase phrase, Resident who, Profile addressed, DateTime at, Luck luck)
    {
        return new($"{phrase.Key} {at.Ticks:x}", who.Id, at) { Key = phrase.Key, Facts = phrase.Gaps.ToDictionary(gap => gap, Fact) };

        string Fact(string gap) =>
            gap switch
            {
                "name" => addressed.Name ?? "",
                "hero" => NameOf(Fighter(who, 0).Hero),
                "other" => NameOf(Fighter(who, 1).Hero),
                "featured" => luck.Pick(who.World.Content.FeaturedHeroes)._itemID,
                "herolevel" => $"{Fighter(who, 0).Standing.Level}",
                "level" => $"{who.XpLevel}",
                "power" => $"{who[StatisticsType.AttackTeamPower]}", // as in the rankings and on their profile
                "stage" => $"{who[StatisticsType.Progress_Campaign] + 1}",
                "floor" => $"{who[StatisticsType.Progress_Sewer] + 1}",
                "trophies" => $"{who[StatisticsType.ArenaPoints]}",
                "rank" => $"{who.World.Ranked(StatisticsType.Progress_Campaign).PlaceOf(who.Id) + 1}",
                "guild" => who.Guild!.Name,
                "event" => EventCalendar.GetWeekType(who.World.Week) switch
                {
                    WeekType.MonopolyOrbs => "dino_dice_title",
                    WeekType.BattleshipScrolls => "ship_breaker_title",
                    WeekType.CarSmashPokerChips => "car_smash_title",
                    _ => "slots",
                },
                _ => throw new TableException($"{FileName}: {phrase.Key} names the unknown fact '{gap}'."),
            };

        (HeroName Hero, HeroStanding Standing) Fighter(Resident owner, int next) =>
            owner.Fighters.ElementAt((luck.About(owner.Id).Below(6) + next) % 6);

        string NameOf(HeroName hero) => who.World.Content.Hero(hero)._itemID;
    }

    [GeneratedRegex("_([a-z]+)_")]
    private static partial Regex Gap();

    [GeneratedRegex(@"[^\p{L}\p{N}]+")]
    private static partial Regex NotLetters();
}
