using System.Globalization;
using System.Reflection;

// dotnet run -c Release --project tests/Bench -- NAME …   measures the named figures, or all of them, one line each.
var measures = (
    from type in Assembly.GetExecutingAssembly().GetTypes()
    from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
    let mark = method.GetCustomAttribute<Bench.MeasureAttribute>()
    where mark is not null
    orderby mark.Name
    select (mark.Name, Run: method.CreateDelegate<Func<double>>())).ToList();

foreach (var name in args.Except(measures.Select(measure => measure.Name)))
{
    Console.Error.WriteLine($"There is no measure '{name}'. There are: {string.Join(", ", measures.Select(measure => measure.Name))}.");
    return 1;
}
foreach (var (name, run) in measures)
    if (args.Length == 0 || args.Contains(name))
        Console.WriteLine($"{name} {run().ToString("0.###", CultureInfo.InvariantCulture)}");
return 0;
