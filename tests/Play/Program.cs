using System.Globalization;
using PlayTests.Storm;

// A storm may end with "from 2028-02-24T09:00".
if (args is [.., "from", var day])
    (args, Storming.Begin) = (args[..^2], DateTime.Parse(day, CultureInfo.InvariantCulture));

// Without these words, the tests.
return args switch
{
    ["victim", var folder, var ticks, var seed, var way, var moment, var microseconds] => Session.Die(
        folder,
        new DateTime(long.Parse(ticks)),
        int.Parse(seed),
        way,
        int.Parse(moment),
        int.Parse(microseconds)
    ),
    ["kills", var count, var seed, .. var names] => Killer.Run(int.Parse(count), int.Parse(seed), names),
    ["late", var count, var seed, .. var names] => Killer.Run(int.Parse(count), int.Parse(seed), names, isLate: true),
    ["hours", var count, var seed] => Storming.Run(int.Parse(count), int.Parse(seed)),
    ["screens", var seconds, var seed, .. var names] => Storming.Tour(int.Parse(seconds), int.Parse(seed), names),
    ["weeks", var count, var seed, .. var only] => Storming.Weeks(int.Parse(count), int.Parse(seed), only),
    ["record", .. var features] => PlayTests.ScreenTable.Record(features),
    _ => await Fixtures.TestProgram.Run(args, Play.Tests.SelfRegisteredExtensions.AddSelfRegisteredExtensions),
};
