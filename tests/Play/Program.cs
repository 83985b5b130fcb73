using PlayTests.Storm;

// Without these words, the tests.
return args switch
{
    ["victim", var folder, var feature, var seed, var minutes, var isThreaded] => Victim.Run(
        folder,
        feature,
        int.Parse(seed),
        int.Parse(minutes),
        bool.Parse(isThreaded)
    ),
    ["kills", var count, var seed] => Killer.Run(int.Parse(count), int.Parse(seed)),
    ["hours", var count, var seed] => Storming.Run(int.Parse(count), int.Parse(seed)),
    ["screens", var seconds, var seed, .. var names] => Storming.Tour(int.Parse(seconds), int.Parse(seed), names),
    ["weeks", var count, var seed] => Storming.Weeks(int.Parse(count), int.Parse(seed)),
    _ => await Fixtures.TestProgram.Run(args, Play.Tests.SelfRegisteredExtensions.AddSelfRegisteredExtensions),
};
