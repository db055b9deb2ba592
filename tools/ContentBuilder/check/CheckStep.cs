/*
 * Runs the engine on the built assets and turns everything that fails into a Mistake. Check sets
 * up the stores and the engine, loads the carried package and the bundled assets, and passes the
 * loaded templates to AskedEntries and ScriptWords. AskedAssets needs only the paths, while
 * ScriptPanels and CheckStarMap work with the bundled store. Broken assets are reported through
 * the callback that NewStore sets, so loading goes on after them. Global state is changed on the
 * way and must be restored at the end.
 */
using System.Text;
using System.Text.RegularExpressions;
using FleetEngine;
using Orv;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Loads every asset without a window, as the client would, to find invalid references, classes and members before anything
/// is packed.
/// </summary>
public sealed partial class CheckStep : IContentStep
{
    public string Name => "check";

    public IEnumerable<ContentUnit> FindUnits(ContentFolders folders)
    {
        var assets = folders.FindBuilt("Assets").ToList();
        // Removes the package folder from the paths, since the client asks for these assets
        // without it.
        var package = folders.FindBuilt(ContentFolders.Package)
            .Select(static asset => (asset.Path[(ContentFolders.Package.Length + 1)..], asset.File)).ToList();
        // The two assemblies are inputs because assets are checked against their classes and
        // members, so new code can break old assets.
        yield return new ContentUnit(
            "all",
            [
                typeof(EngineHost).Assembly.Location, typeof(IConfig).Assembly.Location,
                .. assets.Concat(package).Select(static asset => asset.File),
            ],
            result => Check(folders, assets, package, result));
    }

    private static void Check(
        ContentFolders folders, List<(string Path, string File)> assets, List<(string Path, string File)> package,
        UnitResult result)
    {
        // Gives the engine folders of its own, so that the check leaves nothing behind in real
        // ones.
        var temporary = Directory.CreateTempSubdirectory("fleet-check-");
        EngineLog.WritesToConsole = false;
        Define.RegisterAllLayers();
        // Stays outside the try block so that it is in scope for the cleanup.
        var bundled = NewStore(assets, folders.Assets, result);
        try
        {
            // Lives until the end of the try block. The checks below use loaded objects and so
            // must stay inside it, and the engine is gone before its folder is deleted.
            using var engine = new EngineHost(new EngineServices { Folders = Folders.Below(temporary.FullName) });
            var carried = NewStore(package, Path.Combine(folders.Assets, ContentFolders.Package), result);
            ApplicationAssets.Use(carried);
            // Must come before LoadAll, so that assets can be found through the global stores
            // while others load.
            AssetStores.Add(bundled);
            LoadAll(carried);
            // Keeps the templates for the checks below, whereas the result for the package is
            // ignored.
            var templates = LoadAll(bundled);
            // Yields the best matching template for each missing element, and FindTemplate maps
            // that name to a source file for the report.
            foreach (var (template, problem) in AskedEntries.FindMissing(templates))
            {
                result.Report(new Mistake(FindTemplate(folders, template), 1, problem));
            }

            // Only bundled assets count here. The code that asks for an asset has no content file,
            // so the mistake points to the template folder.
            foreach (var missing in AskedAssets.FindMissing(assets.Select(static asset => asset.Path).ToHashSet()))
            {
                result.Report(new Mistake(Path.Combine(folders.Sources, "Assets/Res/Prefab"), 1, missing));
            }

            new ScriptPanels(folders.Assets, bundled, result).Check();
            // Collects the keys of every UI reference, also below inactive objects, as the names
            // that templates define.
            new ScriptWords(folders.Assets, bundled.Files, result).Check(templates
                .SelectMany(static template => template.GetComponentsInChildren<UIReference>(includeInactive: true))
                .SelectMany(static reference => reference.UIInfoDic.Keys));
            CheckStarMap(folders, bundled.Files, result);
        }
        finally
        {
            // Runs after failures too. Otherwise the store and the silent log would outlast this
            // step, as both are static.
            AssetStores.Remove(bundled);
            EngineLog.WritesToConsole = true;
            temporary.Delete(recursive: true);
        }
    }

    /// <summary>Checks that every mission has a position on the star map. Without one it can't be opened.</summary>
    private static void CheckStarMap(ContentFolders folders, IAssetFiles files, UnitResult result)
    {
        const string Map = "Assets/Res/Scene/Map_001_Sce.scene";
        // Does nothing if the content lacks the mission script or the map, for example when only a
        // part of it is built.
        if (files.Read(LuaManager.PathOf("Data/Missions")) is { } missions && files.Read(Map) is { } map)
        {
            var places = Encoding.UTF8.GetString(map);
            // Takes each id from the script and looks for an object of that name in the scene's
            // text. For "missionId = 7" the scene must contain "name": "7", with exactly one space
            // after the colon. The quotes prevent a match with 17 or 70.
            foreach (var id in Mission().Matches(Encoding.UTF8.GetString(missions))
                .Select(static match => match.Groups[1].Value)
                .Where(id => !places.Contains($"\"name\": \"{id}\"")))
            {
                var problem = $"mission {id} has no object \"{id}\" on the star map";
                result.Report(new Mistake(Path.Combine(folders.Assets, Map), 1, problem));
            }
        }
    }

    /// <summary>
    /// Expects one space on each side of the equals sign. The id is in group 1 and stays text, as
    /// it is only compared with text.
    /// </summary>
    [GeneratedRegex(@"missionId = (\d+)")]
    private static partial Regex Mission();

    /// <summary>
    /// Source file of a template, by name. Falls back to the folder of all UI templates, because a template may override
    /// its name.
    /// </summary>
    private static string FindTemplate(ContentFolders folders, string name) => folders.FindAssets(AssetExtensions.Template)
        .Select(static asset => asset.File).FirstOrDefault(file => Path.GetFileNameWithoutExtension(file) == name)
        ?? Path.Combine(folders.Sources, "Assets/Res/Prefab/UI");

    /// <summary>
    /// Combines the folder with the store's relative path, so that a mistake names a complete path.
    /// The two stores need different folders for this.
    /// </summary>
    private static AssetStore NewStore(
        IEnumerable<(string Path, string File)> files, string folder, UnitResult result) =>
        new("content", new FolderFiles(files))
        {
            OnLoadFailed = (path, error) => Report(Path.Combine(folder, path), error, result),
        };

    /// <returns>The loaded templates.</returns>
    private static List<SceneObject> LoadAll(AssetStore store)
    {
        // Waits for the asynchronous loading, because the caller needs the templates at once.
        var assets = store.LoadAllAsync(typeof(EngineObject), static _ => true).Result!;
        foreach (var scene in assets.OfType<SceneLayout>())
        {
            // Reads each scene separately, so that a broken one is reported like a failed load and
            // the next is still read.
            try
            {
                scene.Read();
            }
            catch (TemplateException error)
            {
                store.OnLoadFailed(scene.Path, error);
            }
        }

        return [.. assets.OfType<SceneObject>()];
    }

    private static void Report(string file, Exception error, UnitResult result)
    {
        if (error is TemplateException known)
        {
            result.Report(file, known);
        }
        else
        {
            result.Report(new Mistake(file, 1, error.Message));
        }
    }
}
