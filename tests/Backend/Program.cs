using BackendTests;
using BackendTests.Junk;

// Without these words, the tests.
return args switch
{
    ["victim", var folder] => Victim.Run(folder),
    ["junk", var calls, var seed] => Forger.Run(int.Parse(calls), int.Parse(seed)),
    _ => await Xunit.Runner.InProc.SystemConsole.ConsoleRunner.Run(args),
};
