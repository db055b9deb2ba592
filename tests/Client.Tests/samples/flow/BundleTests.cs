/*
 * Loads and unloads small bundles, written for each test, and checks how their reference counts
 * follow the dependencies. The constructor writes the manifest and the files into the package
 * folder, then adds the ResourcesComponent that reads them. DebugString lists each loaded bundle
 * with its count, and the tests compare this text after each step. Asynchronous loads progress
 * while the tests run frames.
 */
using System.Text;
using FleetClient.Tests.Framework;
using FleetEngine;
using Orv;

namespace FleetClient.Tests.Samples;

/// <summary>Bundles of the samples and their dependencies: a depends on b and c, b on c; x and y depend on each other.</summary>
public sealed class BundleTests : System.IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly TestFramework framework;
    private readonly ResourcesComponent bundles;

    public BundleTests()
    {
        framework = new TestFramework(typeof(BundleTests), host).WithServices();
        Directory.CreateDirectory(host.Folders.Package);
        // x and y appear in the manifest but get no file, so their cycle has to be found before
        // either is read.
        Write("StreamingAssets", "AssetBundleManifest.asset", """
            { "BundleManifest": { "Bundles": { "a": ["b", "c"], "b": ["c"], "x": ["y"], "y": ["x"] } } }
            """);
        foreach (var name in new[] { "a", "b", "c" })
        {
            Write(name, $"Text_{name}.txt", $"the text of {name}");
        }

        bundles = framework.Scene.AddComponent<ResourcesComponent>();
    }

    public void Dispose() => framework.Dispose();

    [Fact]
    public void BundleDependenciesStayLoadedWhileNeeded()
    {
        bundles.LoadBundle("A");
        // Names are lowercased, and dependencies come before the bundles that need them. c counts
        // 1 although both a and b depend on it, because one load counts each bundle once.
        Assert.Equal("StreamingAssets:1\nc:1\nb:1\na:1\n", bundles.DebugString());
        bundles.LoadBundle("a");
        // The second load raised the counts to 2, so this unload brings them back to 1 and nothing
        // is released.
        bundles.UnloadBundle("a", unloadAssets: true);
        Assert.Equal("StreamingAssets:1\nc:1\nb:1\na:1\n", bundles.DebugString());
        Assert.Equal("the text of b", ((TextAsset)bundles.GetAsset("b", "Text_b")).Text);
        Assert.True(bundles.Contains("a") && !bundles.Contains("A"));

        bundles.UnloadBundle("a", unloadAssets: true);
        Assert.Equal("StreamingAssets:1\n", bundles.DebugString());
        Assert.Contains("not found asset: b Text_b",
            Assert.Throws<InvalidOperationException>(() => bundles.GetAsset("b", "Text_b")).Message);
    }

    [Fact]
    public void CyclicBundleDependenciesAreRejected()
    {
        Assert.Equal("包有循环依赖，请重新标记: y x",
            Assert.Throws<InvalidOperationException>(() => bundles.LoadBundle("x")).Message);
        Assert.False(bundles.Contains("x"));
    }

    [Fact]
    public void BundlesLoadAndUnloadAsynchronously()
    {
        // The second load starts while the first is pending. They must share the bundles and still
        // count as 2.
        var loadTasks = new[] { bundles.LoadBundleAsync("a"), bundles.LoadBundleAsync("a") };
        host.WaitUntil(() =>
        {
            framework.Frame(20);
            return loadTasks.All(static load => load.IsCompleted);
        });
        Assert.Equal("StreamingAssets:1\nc:2\nb:2\na:2\n", bundles.DebugString());
        Assert.Equal("Text_a", Assert.Single(bundles.GetBundleAll("a")).Key);

        // Takes the counts from 2 to 1; the asynchronous unload then releases the bundles.
        bundles.UnloadBundle("a");
        var unloadTask = bundles.UnloadBundleAsync("a");
        host.WaitUntil(() =>
        {
            framework.Frame(20);
            return unloadTask.IsCompleted;
        });
        Assert.Equal("StreamingAssets:1\n", bundles.DebugString());
    }

    [Fact]
    public void SingleBundleLoadsWithoutDependencies()
    {
        bundles.Dispose();
        Assert.Equal("Text_a", Assert.Single(AssetsBundleHelper.LoadBundle("A")).Key);
    }

    /// <summary>
    /// Writes a bundle with one asset, which is later found by its file name without extension:
    /// Text_b for Text_b.txt.
    /// </summary>
    private void Write(string bundle, string path, string text)
    {
        var writer = new BundleWriter();
        writer.Add(path, Encoding.UTF8.GetBytes(text));
        File.WriteAllBytes(Path.Combine(host.Folders.Package, bundle), writer.ToArray());
    }
}
