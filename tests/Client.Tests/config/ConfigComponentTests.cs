/*
 * Loads config tables through a ConfigComponent that reads from a dictionary in memory, installed
 * in the static ConfigComponentSystem.Files before the component is added. Tests store bytes under
 * a table type, trigger a load, and compare the component's AllConfig with the table class's
 * static Instance, which can differ after a failed parse. Asynchronous loads pass through a queue,
 * so a test can hold them back and finish them one by one.
 */
using FleetClient.Tests.Framework;
using Orv;
using Orv.Config;

namespace FleetClient.Tests.Config;

/// <summary>Loading config tables by class.</summary>
public sealed class ConfigComponentTests : System.IDisposable
{
    private readonly TestFramework framework = new(typeof(ConfigComponentTests));
    private readonly InMemoryConfigFiles files = new();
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
        var firstTable = TextCategory.Instance;
        Assert.NotNull(firstTable!.Get(7));

        component.LoadConfig(typeof(TextCategory));
        var reloadedTable = TextCategory.Instance;
        Assert.NotSame(firstTable, reloadedTable);
        Assert.Same(reloadedTable, component.AllConfig[typeof(TextCategory)]);

        // A missing file throws before the stored table is replaced, so the last loaded table
        // stays in use.
        files.Remove(typeof(TextCategory));
        Assert.Throws<FileNotFoundException>(() => component.LoadConfig(typeof(TextCategory)));
        Assert.Same(reloadedTable, component.AllConfig[typeof(TextCategory)]);

        // The row promises two bytes but only one follows. Unlike a missing file, this doesn't
        // throw: the error is logged, AllConfig gets null, and Instance keeps the last valid
        // table.
        files[typeof(TextCategory)] = [0x0A, 0x02, 0x10];
        component.LoadConfig(typeof(TextCategory));
        Assert.Null(component.AllConfig[typeof(TextCategory)]);
        Assert.Same(reloadedTable, TextCategory.Instance);
        framework.ExpectError("protobuf 解析异常，类型：TextCategory");
    }

    [Fact]
    public void MissingTableStopsTheStartTables()
    {
        var scheduledTables = PreloadedTables.StartupTables.Concat(PreloadedTables.BackgroundTables);
        // Empty files are enough here, since zero bytes parse as a table without rows.
        foreach (var table in scheduledTables)
        {
            files[table] = [];
        }

        files.Remove(typeof(LoadingCategory));
        files.IsDelayed = true;
        Exception? failure = null;
        // Started without awaiting, so the test can go on while loads are pending. With delayed
        // files, only the startup tables are present when control returns.
        LoadTables().Coroutine();

        Assert.Equal(PreloadedTables.StartupTables, component.AllConfig.Keys);
        // Each pass finishes one load. If the failure never came, Dequeue would throw once the
        // queue was empty, so the loop can't hang.
        while (failure is null)
        {
            files.CompleteNextLoad();
        }

        Assert.IsType<FileNotFoundException>(failure);
        // The keys must be exactly the tables scheduled before the missing one, in that order:
        // nothing after it is loaded, and it leaves no entry itself.
        Assert.Equal(
            scheduledTables.TakeWhile(table => table != typeof(LoadingCategory)),
            component.AllConfig.Keys);

        async OrvTask LoadTables()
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
        var tables = new Dictionary<string, byte[]>();

        // The loader hands over the bytes unparsed, under the bare table name. For a missing file
        // it returns null, where LoadConfig throws.
        component.ConfigLoader!.GetAllConfigBytes(tables);

        Assert.Equal([1, 2], tables["TextCategory"]);
        Assert.Null(component.ConfigLoader.GetOneConfigBytes("AudioCategory"));
    }

    /// <summary>
    /// Instance and Files are static and would leak into later tests, so the component must clear
    /// the first, and the second is reset here.
    /// </summary>
    public void Dispose()
    {
        component.Dispose();
        Assert.Null(ConfigComponent.Instance);
        ConfigComponentSystem.Files = null;
        framework.Dispose();
    }

    /// <summary>
    /// Table files in memory. Asynchronous loads complete at once, or on <see cref="CompleteNextLoad"/> if <see
    /// cref="IsDelayed"/> is set.
    /// </summary>
    private sealed class InMemoryConfigFiles : Dictionary<Type, byte[]>, IConfigFiles
    {
        private readonly Queue<(string Path, OrvTask<byte[]?> Task)> requests = [];

        public bool IsDelayed { get; set; }

        /// <summary>
        /// For an unknown path, FirstOrDefault yields an empty pair, whose Value is null; that is
        /// how a missing file is signalled.
        /// </summary>
        public byte[]? Load(string path) => this.FirstOrDefault(file => GetPath(file.Key) == path).Value;

        public OrvTask<byte[]?> LoadAsync(string path)
        {
            var task = OrvTask<byte[]?>.Create(fromPool: true);
            requests.Enqueue((path, task));
            if (!IsDelayed)
            {
                CompleteNextLoad();
            }

            return task;
        }

        public IEnumerable<string> List() => Keys.Select(GetPath);

        /// <summary>
        /// Finishes the oldest request. The bytes are looked up now, not when the load was
        /// requested.
        /// </summary>
        public void CompleteNextLoad()
        {
            var (path, task) = requests.Dequeue();
            task.SetResult(Load(path));
        }

        private static string GetPath(Type table) => ConfigPath.GetFilePath(table.Name);
    }
}
