using FleetClient.Tests.Framework;
using Orv;
using Orv.Config;

namespace FleetClient.Tests.Config;

/// <summary>Loading config tables by class.</summary>
public sealed class ConfigComponentTests : System.IDisposable
{
    private readonly TestFramework framework = new(typeof(ConfigComponentTests));
    private readonly Files files = new();
    private readonly ConfigComponent component;

    public ConfigComponentTests()
    {
        ConfigComponentSystem.Files = files;
        component = framework.Scene.AddComponent<ConfigComponent>();
    }

    [Fact]
    public void ReloadReplacesTheTableUnlessItsFileIsInvalid()
    {
        files[typeof(TextCategory)] = [0x0A, 0x02, 0x10, 0x07];
        component.LoadConfig(typeof(TextCategory));
        var first = TextCategory.Instance;
        Assert.NotNull(first!.Get(7));

        component.LoadConfig(typeof(TextCategory));
        var second = TextCategory.Instance;
        Assert.NotSame(first, second);
        Assert.Same(second, component.AllConfig[typeof(TextCategory)]);

        files.Remove(typeof(TextCategory));
        Assert.Throws<FileNotFoundException>(() => component.LoadConfig(typeof(TextCategory)));
        Assert.Same(second, component.AllConfig[typeof(TextCategory)]);

        files[typeof(TextCategory)] = [0x0A, 0x02, 0x10];
        component.LoadConfig(typeof(TextCategory));
        Assert.Null(component.AllConfig[typeof(TextCategory)]);
        Assert.Same(second, TextCategory.Instance);
        framework.ExpectError("protobuf 解析异常，类型：TextCategory");
    }

    [Fact]
    public void MissingTableStopsTheStartTables()
    {
        var scheduled = PreloadedTables.StartupTables.Concat(PreloadedTables.BackgroundTables);
        foreach (var table in scheduled)
        {
            files[table] = [];
        }

        files.Remove(typeof(LoadingCategory));
        files.IsSlow = true;
        Exception? failure = null;
        Run().Coroutine();

        Assert.Equal(PreloadedTables.StartupTables, component.AllConfig.Keys);
        while (failure is null)
        {
            files.Deliver();
        }

        Assert.IsType<FileNotFoundException>(failure);
        Assert.Equal(
            scheduled.TakeWhile(table => table != typeof(LoadingCategory)),
            component.AllConfig.Keys);

        async OrvTask Run()
        {
            try
            {
                await component.LoadStartTables();
            }
            catch (FileNotFoundException error)
            {
                failure = error;
            }
        }
    }

    [Fact]
    public void UnitConfigLoadsItsTableOnDemand()
    {
        files[typeof(UnitConfigCategory)] = [0x0A, 0x02, 0x08, 0x05];

        Assert.Equal(5, UnitConfigCategory.Find(5)!.Id);
        Assert.Null(UnitConfigCategory.Find(6));
        framework.ExpectError("UnitConfig has no row 6.");
    }

    [Fact]
    public void ConfigLoaderReturnsRawBytes()
    {
        files[typeof(TextCategory)] = [1, 2];
        var all = new Dictionary<string, byte[]>();

        component.ConfigLoader!.GetAllConfigBytes(all);

        Assert.Equal([1, 2], all["TextCategory"]);
        Assert.Null(component.ConfigLoader.GetOneConfigBytes("AudioCategory"));
    }

    public void Dispose()
    {
        component.Dispose();
        Assert.Null(ConfigComponent.Instance);
        ConfigComponentSystem.Files = null;
        framework.Dispose();
    }

    /// <summary>
    /// Table files in memory. Asynchronous loads complete at once, or on <see cref="Deliver"/> if <see cref="IsSlow"/> is set.
    /// </summary>
    private sealed class Files : Dictionary<Type, byte[]>, IConfigFiles
    {
        private readonly Queue<(string Path, OrvTask<byte[]?> Task)> asked = [];

        public bool IsSlow { get; set; }

        public byte[]? Load(string path) => this.FirstOrDefault(file => PathOf(file.Key) == path).Value;

        public OrvTask<byte[]?> LoadAsync(string path)
        {
            var task = OrvTask<byte[]?>.Create(fromPool: true);
            asked.Enqueue((path, task));
            if (!IsSlow)
            {
                Deliver();
            }

            return task;
        }

        public IEnumerable<string> List() => Keys.Select(PathOf);

        public void Deliver()
        {
            var (path, task) = asked.Dequeue();
            task.SetResult(Load(path));
        }

        private static string PathOf(Type table) => ConfigPath.GetFilePath(table.Name);
    }
}
