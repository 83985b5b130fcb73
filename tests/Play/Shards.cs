using System.Globalization;
using System.Reflection;
using System.Xml.Linq;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestFramework(typeof(PlayTests.Shards))]

namespace PlayTests;

/// <summary>
/// Splits the journeys over several processes, since one process has one stage. With TEST_SHARD=2/6 this process runs the second of
/// six shares. TEST_TIMES may name a folder with xunit's XML reports of an earlier run; the shares then take equally long.
/// The rows of a theory are split too, if xunit can serialize them and runs with -preEnumerateTheories.
/// </summary>
public sealed class Shards : XunitTestFramework
{
    protected override ITestFrameworkExecutor CreateExecutor(Assembly assembly) =>
        Environment.GetEnvironmentVariable("TEST_SHARD")?.Split('/') is [var shard, var count]
            ? new Executor(assembly, int.Parse(shard) - 1, int.Parse(count))
            : base.CreateExecutor(assembly);

    sealed class Executor(Assembly assembly, int shard, int count) : XunitTestFrameworkExecutor(new XunitTestAssembly(assembly, null))
    {
        /// <summary>Longest first, each to the share with the least work. Every process comes to the same result.</summary>
        public override ValueTask RunTestCases(
            IReadOnlyCollection<IXunitTestCase> tests,
            IMessageSink sink,
            ITestFrameworkExecutionOptions options,
            CancellationToken cancellation
        )
        {
            Environment.SetEnvironmentVariable("TEST_SHARD", null); // a process that a test starts must run all that it is given
            var (times, loads, own) = (EarlierTimes(), new double[count], new List<IXunitTestCase>());
            var rows = tests.CountBy(MethodOf).ToDictionary();
            double Seconds(IXunitTestCase test) =>
                0.02 + times[MethodOf(test)].DefaultIfEmpty(0.3 * rows[MethodOf(test)]).Sum() / rows[MethodOf(test)];

            foreach (var test in tests.OrderByDescending(Seconds).ThenBy(test => test.UniqueID, StringComparer.Ordinal))
            {
                var least = Array.IndexOf(loads, loads.Min());
                loads[least] += Seconds(test);
                if (least == shard)
                    own.Add(test);
            }
            return base.RunTestCases(own, sink, options, cancellation);
        }

        static string MethodOf(IXunitTestCase test) => $"{test.TestClassName}.{test.TestMethodName}";

        static ILookup<string, double> EarlierTimes() =>
            (Environment.GetEnvironmentVariable("TEST_TIMES") is { } folder ? Directory.GetFiles(folder, "*.xml").Order().ToArray() : [])
                .SelectMany(file => XDocument.Load(file).Descendants("test"))
                .ToLookup(
                    test => $"{test.Attribute("type")?.Value}.{test.Attribute("method")?.Value}",
                    test => double.Parse(test.Attribute("time")!.Value, CultureInfo.InvariantCulture)
                );
    }
}
