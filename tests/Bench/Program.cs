using System.Diagnostics;
using System.Globalization;
using System.Reflection;

// dotnet run -c Release --project tests/Bench -- NAME …   measures the named figures, or all of them, one line each.
var measures = (
    from type in Assembly.GetExecutingAssembly().GetTypes()
    from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
    let mark = method.GetCustomAttribute<Bench.MeasureAttribute>()
    where mark is not null
    orderby mark.Name
    select (mark.Name, Run: mark.Run ?? mark.Name, Measure: method.CreateDelegate<Func<double>>())
).ToList();

foreach (var name in args.Except(measures.Select(measure => measure.Name)))
{
    Console.Error.WriteLine($"There is no measure '{name}'. There are: {string.Join(", ", measures.Select(measure => measure.Name))}.");
    return 1;
}
var runs = (args.Length > 0 ? args.Select(name => measures.Find(measure => measure.Name == name)) : measures)
    .GroupBy(measure => measure.Run)
    .ToList();
if (runs is [var only])
{
    foreach (var (name, _, measure) in only)
        Console.WriteLine($"{name} {measure().ToString("0.###", CultureInfo.InvariantCulture)}");
    return Engine.DesktopHost.End(Environment.ExitCode);
}

// Each in a process of its own: a window, a warm cache or a full heap must not change the next figure.
var failed = 0;
foreach (var run in runs)
{
    var names = run.Select(measure => measure.Name);
    using var one = Process.Start(
        Environment.ProcessPath!,
        Environment.ProcessPath!.EndsWith("dotnet", StringComparison.Ordinal) ? names.Prepend(Environment.GetCommandLineArgs()[0]) : names
    );
    one.WaitForExit();
    if (one.ExitCode != 0)
        failed++;
}
return failed;
