/*
 * Sets up a test host with the bundle library, event bus and timers running, and takes them down
 * after the test. The constructor builds the application package from repository files, starts the
 * services and hooks the timer manager into the update phase, so timers advance as a test runs
 * frames. Static helpers make file contents, config tables and bundles; the frame and error
 * methods pass through to the host. The services are shared singletons, so a fixture must be
 * disposed before the next one is made.
 */
using System.Runtime.CompilerServices;
using System.Text;
using FleetEngine;
using vorpack;

namespace FleetClient.Tests;

/// <summary>
/// Basic client services for one test: event bus, timers, and assets from the application's package or from the test.
/// </summary>
public sealed class ClientServicesFixture : IDisposable
{
    private readonly TestHost host;

    /// <param name="packageAssets">Names of package assets from the repository to include.</param>
    public ClientServicesFixture(params string[] packageAssets)
    {
        // The package is written inside the callback because the host's folders are only known
        // there. Without names an empty package is still written; a name with no file under
        // content/package throws.
        host = TestHost.Create(folders =>
        {
            var package = new BundleWriter();
            foreach (var name in packageAssets)
            {
                package.Add(name, File.ReadAllBytes(Path.Combine(Repository.Root, "content", "package", name)));
            }

            Directory.CreateDirectory(folders.Package);
            File.WriteAllBytes(Path.Combine(folders.Package, ApplicationAssets.PackageFile), package.ToArray());
            return new EngineServices { Folders = folders };
        });
        BundleLibrary.Start();
        EventManager.Instance.Init();
        TimerWraperPool.Instance.Init();
        TimerManager.Instance.Init();
        host.Engine.AddSystem(FramePhase.Update, TimerManager.Instance.Update);
    }

    public EngineHost Engine => host.Engine;

    public int CountLines(string textPart) => host.Lines.Count(line => line.Contains(textPart, StringComparison.Ordinal));

    public static byte[] Text(string text) => Encoding.UTF8.GetBytes(text);

    /// <summary>Creates a silent .wav file.</summary>
    public static byte[] Sound(double seconds)
    {
        const int SampleRate = 1000;
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        // With 1000 samples per second, one channel and one byte per sample, this is both the
        // sample count and the byte count: 0.5 seconds give 500.
        var length = (int)(seconds * SampleRate);
        writer.Write("RIFF"u8);
        // The RIFF size leaves out its own first 8 bytes: the 44-byte header less 8, plus the
        // data.
        writer.Write(36 + length);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(SampleRate);
        writer.Write(SampleRate);
        writer.Write((short)1);
        writer.Write((short)8);
        writer.Write("data"u8);
        writer.Write(length);
        // Eight-bit samples are unsigned, so silence is the midpoint 128 and not 0.
        writer.Write([.. Enumerable.Repeat((byte)128, length)]);
        return stream.ToArray();
    }

    /// <summary>Replaces the loaded config table by one with these rows.</summary>
    public static void Load<TTable, TRow>(params TRow[] rows)
        where TTable : Orv.ConfigTable<TTable, TRow>, new()
        where TRow : Orv.ProtoObject, Orv.IConfig, new()
    {
        var table = new TTable();
        table.list.AddRange(rows);
        table.EndInit();
    }

    /// <summary>Adds a bundle to the content, as if it had been downloaded.</summary>
    public void AddAssets(params IEnumerable<(string Path, byte[] Content)> assets) => AddBundle(assets);

    /// <summary>As <see cref="AddAssets"/>, for any engine whose bundle library was started.</summary>
    public static void AddBundle(IEnumerable<(string Path, byte[] Content)> assets)
    {
        // The name comes from the number of versions, so a later call does not overwrite the files
        // of an earlier bundle.
        var groupName = $"group{Versions.GetVersionCount()}";
        var manifest = new Manifest { bundles = [new ManifestBundle { name = groupName }] };
        var writer = new BundleWriter();
        foreach (var (path, content) in assets)
        {
            writer.Add(path, content);
            // The index is read before the directory is added below, so the two agree: the third
            // asset gets index 2. Equal directories are listed again, not merged.
            manifest.assets.Add(new ManifestAsset { dir = manifest.dirs.Count, name = Path.GetFileName(path) });
            manifest.dirs.Add(Path.GetDirectoryName(path)!);
        }

        var bundleBytes = writer.ToArray();
        manifest.bundles[0].size = bundleBytes.Length;
        // The bundle and the manifest, with the size filled in, must be on disk before LoadVersion
        // looks for them by name.
        File.WriteAllBytes(Downloader.GetDownloadDataPath(manifest.bundles[0].GetFileName("")), bundleBytes);
        File.WriteAllText(Downloader.GetDownloadDataPath(groupName), Orv.JsonHelper.ToJson(manifest));
        Versions.LoadVersion(new BuildVersion { name = groupName, file = groupName });
    }

    public void RunFrames(int count = 1, double secondsPerFrame = 1.0 / 60.0) => host.RunFrames(count, secondsPerFrame);

    /// <summary>
    /// One second at 1/60 makes 60 frames; rounding keeps a quotient just under a whole number from
    /// losing a frame to the cast.
    /// </summary>
    public void RunSeconds(double seconds, double secondsPerFrame = 1.0 / 60.0) =>
        host.RunFrames((int)Math.Round(seconds / secondsPerFrame), secondsPerFrame);

    /// <summary>Runs frames until a condition holds that depends on other threads.</summary>
    public void WaitUntil(
        Func<bool> condition, double secondsPerFrame = 0.001,
        [CallerArgumentExpression(nameof(condition))] string conditionText = "") =>
        host.WaitUntil(condition, secondsPerFrame, conditionText);

    public void ExpectError(string messagePart) => host.ExpectError(messagePart);

    public bool TakeError(string messagePart) => host.TakeError(messagePart);

    public void Dispose()
    {
        TimerManager.Instance.Destroy();
        TimerWraperPool.Instance.Destroy();
        EventManager.Instance.Destroy();
        host.Dispose();
    }
}
