using System.Collections.Concurrent;
using System.Diagnostics;
using System.Reflection;
using Engine.Art;

namespace Forge.Build;

/// <summary>Runs the jobs whose sources changed, on all cores, and joins their manifests.</summary>
public static class Builder
{
    const string StampFile = "made";   // the job's fingerprint and how long it took, written last

    sealed record Task(Job Job, string Folder, string Fingerprint, long LastTime)
    {
        public bool IsDone { get; set; }
    }

    /// <summary>Makes what is out of date. With words, only jobs whose names contain one of them.</summary>
    public static int Run(IReadOnlyList<string> words)
    {
        Directory.CreateDirectory(Repo.Output);
        using var alone = WaitForOthers();
        using (var self = Process.GetCurrentProcess())
            self.PriorityClass = ProcessPriorityClass.BelowNormal;   // leaves the processor to other programs
        if (!Packages.Fetch()) return 1;

        var clock = Stopwatch.StartNew();
        var tasks = FindJobs().ToList();
        var wanted = tasks.Where(task => !task.IsDone && (words.Count == 0 || words.Any(task.Job.Name.Contains))).ToList();
        var failures = Make(wanted, clock);

        var manifest = Path.Combine(Repo.Output, ArtManifest.FileName);
        if (RemoveForgotten(tasks) || wanted.Count > 0 || !File.Exists(manifest))
            Join(tasks.Where(task => File.Exists(Path.Combine(task.Folder, StampFile))));   // an old picture is better than none
        if (wanted.Count > 0)
            Console.WriteLine($"Art and sound: {wanted.Count - failures.Count} of {tasks.Count} jobs made in {clock.Elapsed.TotalSeconds:0.0} s, " +
                              $"{Process.GetCurrentProcess().TotalProcessorTime.TotalSeconds:0} s of processor time.");
        foreach (var (job, error) in failures)
            Console.Error.WriteLine($"{job}: {error}");
        return failures.IsEmpty ? 0 : 1;
    }

    /// <summary>Two builds at once, such as a test run beside the game, would write the same files.</summary>
    static FileStream WaitForOthers()
    {
        var file = Path.Combine(Repo.Output, ".lock");
        for (var waited = 0; ; waited++)
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (waited < 3000)
            {
                if (waited == 10) Console.WriteLine("Another art build is running; waiting for it.");
                Thread.Sleep(100);
            }
    }

    static IEnumerable<Task> FindJobs()
    {
        var names = new HashSet<string>();
        foreach (var type in Assembly.GetExecutingAssembly().GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(IMaker))))
        {
            var code = Code.HashFor(type);
            foreach (var job in ((IMaker)Activator.CreateInstance(type)!).Jobs())
            {
                if (!names.Add(job.Name))
                    throw new InvalidOperationException($"Two jobs are called {job.Name}; one is made by {type.Name}.");
                var folder = Path.Combine(Repo.Output, job.Name);
                var fingerprint = Repo.HashText(job.Name + code + job.Recipe + string.Concat(job.Sources.Select(Repo.Hash)));
                var stamp = Path.Combine(folder, StampFile);
                var last = File.Exists(stamp) ? File.ReadAllLines(stamp) : ["", "1000000"];
                yield return new Task(job, folder, fingerprint, long.Parse(last[1])) { IsDone = last[0] == fingerprint };
            }
        }
    }

    static ConcurrentBag<(string Job, string Error)> Make(List<Task> tasks, Stopwatch clock)
    {
        var failures = new ConcurrentBag<(string, string)>();
        var done = 0;
        // Nobody knows yet how long a new job takes, but kinds with few jobs, such as songs, have the long ones.
        static string Kind(Task task) => task.Job.Name.Split('/')[0];
        var kinds = tasks.CountBy(Kind).ToDictionary();
        var longestFirst = Partitioner.Create(tasks.OrderByDescending(task => task.LastTime).ThenBy(task => kinds[Kind(task)]), EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(longestFirst, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, task =>
        {
            try
            {
                MakeOne(task);
            }
            catch (Exception error)
            {
                failures.Add((task.Job.Name, error.ToString()));
            }
            Progress.Show(Interlocked.Increment(ref done), tasks.Count, task.Job.Name, clock.Elapsed);
        });
        Progress.Clear();
        return failures;
    }

    /// <summary>Works beside the old result and puts the new one in its place at the end, so that a stopped build leaves nothing half done.</summary>
    static void MakeOne(Task task)
    {
        var clock = Stopwatch.StartNew();
        var fresh = task.Folder + ".new";
        if (Directory.Exists(fresh)) Directory.Delete(fresh, recursive: true);
        Directory.CreateDirectory(fresh);
        if (!SharedResults.Take(task.Fingerprint, fresh))
        {
            var output = new Output(fresh);
            task.Job.Make(output);
            output.Save();
            File.WriteAllLines(Path.Combine(fresh, StampFile), [task.Fingerprint, clock.ElapsedMilliseconds.ToString()]);
            SharedResults.Give(task.Fingerprint, fresh);
        }

        if (Directory.Exists(task.Folder)) Directory.Delete(task.Folder, recursive: true);
        Directory.Move(fresh, task.Folder);
        task.IsDone = true;
    }

    static bool RemoveForgotten(List<Task> tasks)
    {
        var known = tasks.Select(task => task.Job.Name).ToHashSet();
        var forgotten = Directory.GetFiles(Repo.Output, StampFile, SearchOption.AllDirectories)
            .Select(file => Path.GetDirectoryName(file)!).Where(folder => !known.Contains(JobIn(folder))).ToList();
        foreach (var folder in forgotten)
            Directory.Delete(folder, recursive: true);
        return forgotten.Count > 0;
    }

    /// <summary>The name of the job that made a sprite.</summary>
    public static string JobOf(ArtSprite sprite) => JobIn(Path.GetDirectoryName(sprite.Pixels.File)!);

    static string JobIn(string folder) => Path.GetRelativePath(Repo.Output, folder).Replace('\\', '/');

    static void Join(IEnumerable<Task> tasks)
    {
        var parts = tasks.Select(task => ArtManifest.Load(task.Folder)).ToList();
        var sprites = parts.SelectMany(part => part.Atlases).SelectMany(atlas => atlas.Sprites.ToArray()).ToList();
        if (sprites.GroupBy(sprite => (sprite.Atlas, sprite.Name)).FirstOrDefault(group => group.Count() > 1) is { } twice)
            throw new InvalidOperationException(
                $"The sprite {twice.Key.Atlas}/{twice.Key.Name} is made by {string.Join(" and ", twice.Select(JobOf))}.");
        new ArtManifest(sprites).Save(Repo.Output);
    }
}
