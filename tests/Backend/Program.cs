using BackendTests;

return args is ["victim", var folder] ? Victim.Run(folder) : await Xunit.Runner.InProc.SystemConsole.ConsoleRunner.Run(args);
