using Forge.Build;
using Forge.Previews;
using Forge.Sound;

const string Help = """
    dotnet run -c Release --project src/Forge -- COMMAND

      (nothing)           makes all pictures and sounds that are out of date
      make WORD ...       only jobs whose names contain one of the words
      sheets [WORD ...]   contact sheets of what was made, for people: artifacts/sheets
      compare PATTERN     the sprites whose "Atlas/Name" fits, such as "Figures/.*_attack_05"
      scenes [WORD ...]   whole scenes with fighters
      street              the stalls of all stages with their people
      impacts [WORD ...]  kinds of effects over a fighter
      listen [NAME ...]   measures and draws effects and songs, for people: artifacts/sheets/sound
    """;

switch (args)
{
    case []:
        return Builder.Run([]);
    case ["make", .. var words]:
        return Builder.Run(words);
    case ["sheets", .. var words]:
        ContactSheets.Write(words);
        return 0;
    case ["compare", var pattern]:
        ContactSheets.Compare(pattern);
        return 0;
    case ["scenes", .. var words]:
        Stages.Write(words);
        return 0;
    case ["street"]:
        StreetView.Write();
        return 0;
    case ["impacts", .. var words]:
        Impacts.Write(words);
        return 0;
    case ["listen", .. var words]:
        SoundReport.Write(words);
        return 0;
    default:
        Console.WriteLine(Help);
        return 2;
}
