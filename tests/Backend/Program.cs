using BackendTests;
using BackendTests.Junk;

// Without these words, the tests.
return args switch
{
    ["victim", var folder] => Victim.Run(folder),
    ["junk", var calls, var seed] => Forger.Run(int.Parse(calls), int.Parse(seed)),
    _ => await Fixtures.TestProgram.Run(args, Backend.Tests.SelfRegisteredExtensions.AddSelfRegisteredExtensions),
};
