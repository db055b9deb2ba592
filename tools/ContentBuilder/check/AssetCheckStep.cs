/*
 * Starts the engine in a temporary folder, loads all built assets from two stores, and reports
 * what fails as build errors. Check controls the order: it creates the stores, registers them,
 * loads everything, and then runs the checks that need the loaded templates or the raw files. Load
 * errors reach the result through the OnLoadFailed callback of each store, so they don't end the
 * run. The engine's log setting and the registered stores are global, which is why a finally block
 * restores the log and removes the bundled store.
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
public sealed partial class AssetCheckStep : IBuildStep
{
    public string Name => "check";

    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders)
    {
        var assets = folders.FindBuiltAssets("Assets").ToList();
        // Package assets are addressed relative to their folder, so the folder and its slash are
        // cut off.
        var packageAssets = folders.FindBuiltAssets(ContentFolders.Package)
            .Select(static asset => (asset.Path[(ContentFolders.Package.Length + 1)..], asset.File)).ToList();
        // Assemblies of the engine and of the client's code are inputs too, because a changed
        // class or member can invalidate an unchanged asset.
        yield return new BuildUnit(
            "all",
            [
                typeof(EngineHost).Assembly.Location, typeof(IConfig).Assembly.Location,
                .. assets.Concat(packageAssets).Select(static asset => asset.File),
            ],
            result => Check(folders, assets, packageAssets, result));
    }

    private static void Check(
        ContentFolders folders, List<(string Path, string File)> assets, List<(string Path, string File)> packageAssets,
        BuildUnitResult result)
    {
        var temporaryFolder = Directory.CreateTempSubdirectory("fleet-check-");
        // Silences the log on the console while assets load. Problems are reported through the
        // result instead.
        EngineLog.WritesToConsole = false;
        Define.RegisterAllLayers();
        // Created before the try block, because the finally block has to remove it.
        var bundledStore = CreateStore(assets, folders.Assets, result);
        try
        {
            // Disposed at the end of the try block and thus before the finally block deletes the
            // folder that it uses.
            using var engine =
                new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(temporaryFolder.FullName) });
            var packageStore = CreateStore(packageAssets, Path.Combine(folders.Assets, ContentFolders.Package), result);
            // Both stores are registered before the first asset is loaded, so that either is
            // available during loading.
            ApplicationAssets.UsePackage(packageStore);
            AssetStores.Add(bundledStore);
            LoadAll(packageStore);
            // Only these templates are checked further. Those of the package are loaded just to
            // find errors.
            var templates = LoadAll(bundledStore);
            foreach (var (template, problem) in MissingWidgetFinder.FindMissing(templates))
            {
                result.Report(new BuildError(FindTemplate(folders, template), 1, problem));
            }

            // A missing asset is asked for by code and has no source file to point to, so the
            // error names the folder of the templates.
            foreach (var missing in MissingAssetFinder.FindMissing(assets.Select(static asset => asset.Path).ToHashSet()))
            {
                result.Report(new BuildError(Path.Combine(folders.Sources, "Assets/Res/Prefab"), 1, missing));
            }

            new ScriptPanelCheck(folders.Assets, bundledStore, result).Check();
            // Passes on the names of all UI elements in the templates, including those on inactive
            // objects.
            new UndefinedNameCheck(folders.Assets, bundledStore.Files, result).Check(templates
                .SelectMany(static template => template.GetComponentsInChildren<UIReference>(includeInactive: true))
                .SelectMany(static reference => reference.UIInfoDic.Keys));
            CheckMissions(folders, bundledStore.Files, result);
        }
        finally
        {
            // Undoes the global changes even if a check throws, so that later steps don't see this
            // store or a silent log.
            AssetStores.Remove(bundledStore);
            EngineLog.WritesToConsole = true;
            temporaryFolder.Delete(recursive: true);
        }
    }

    /// <summary>Checks that every mission has a position on the star map, and that another one unlocks it.</summary>
    private static void CheckMissions(ContentFolders folders, IAssetFiles files, BuildUnitResult result)
    {
        const string MapPath = "Assets/Res/Scene/Map_001_Sce.scene";
        var missionPath = LuaManager.GetModulePath("Data/Missions");
        // Skips the check if either file isn't part of the content.
        if (files.Read(missionPath) is not { } missions || files.Read(MapPath) is not { } map)
        {
            return;
        }

        var (missionText, sceneText) = (Encoding.UTF8.GetString(missions), Encoding.UTF8.GetString(map));
        // Collects the ids that appear as "next" anywhere in the file before the loop, because a
        // mission may be unlocked by one that comes later.
        var unlockedIds = NextMissionRegex().Matches(missionText).Select(static match => match.Groups[1].Value).ToHashSet();
        // Missions are numbered in the order of the file, which the exception for the first one
        // below relies on.
        foreach (var (i, match) in MissionRegex().Matches(missionText).Index())
        {
            var id = match.Groups[1].Value;
            // Searches the text of the scene without parsing it, so it depends on the exact
            // spacing: mission 12 needs "name": "12" with one space. The closing quote keeps 12
            // from matching 123.
            if (!sceneText.Contains($"\"name\": \"{id}\""))
            {
                Report(MapPath, $"mission {id} has no object \"{id}\" on the star map");
            }

            // The first mission, with index 0, needs no predecessor. For missions 1, 2 and 3 where
            // only 1 has "next = 2", mission 3 is reported.
            if (i > 0 && !unlockedIds.Contains(id))
            {
                Report(missionPath, $"mission {id} is never unlocked, because no other one has it as \"next\"");
            }
        }

        void Report(string path, string problem) =>
            result.Report(new BuildError(Path.Combine(folders.Assets, path), 1, problem));
    }

    /// <summary>
    /// Matches the script's source text, including the single spaces around the equals sign. Group
    /// 1 is the id.
    /// </summary>
    [GeneratedRegex(@"missionId = (\d+)")]
    private static partial Regex MissionRegex();

    [GeneratedRegex(@"next = (\d+)")]
    private static partial Regex NextMissionRegex();

    /// <summary>
    /// Source file of a template, by name. Falls back to the folder of all UI templates, because a template may override
    /// its name.
    /// </summary>
    private static string FindTemplate(ContentFolders folders, string name) => folders.FindAssets(AssetExtensions.Template)
        .Select(static asset => asset.File).FirstOrDefault(file => Path.GetFileNameWithoutExtension(file) == name)
        ?? Path.Combine(folders.Sources, "Assets/Res/Prefab/UI");

    /// <summary>
    /// The store knows only relative paths, so the callback puts the given folder in front to name
    /// a file in the error.
    /// </summary>
    private static AssetStore CreateStore(
        IEnumerable<(string Path, string File)> files, string folder, BuildUnitResult result) =>
        new("content", new FolderFiles(files))
        {
            OnLoadFailed = (path, error) => Report(Path.Combine(folder, path), error, result),
        };

    /// <returns>The loaded templates.</returns>
    private static List<SceneObject> LoadAll(AssetStore store)
    {
        // Blocks until everything is loaded, because build steps run synchronously.
        var assets = store.LoadAllAsync(typeof(EngineObject), static _ => true).Result!;
        foreach (var scene in assets.OfType<SceneLayout>())
        {
            try
            {
                // Loading alone doesn't cover the content of a scene, so it is read here. An error
                // goes to the same callback as load errors, and the remaining scenes are still
                // read.
                scene.Read();
            }
            catch (TemplateException error)
            {
                store.OnLoadFailed(scene.Path, error);
            }
        }

        return [.. assets.OfType<SceneObject>()];
    }

    private static void Report(string file, Exception error, BuildUnitResult result)
    {
        if (error is TemplateException templateError)
        {
            result.Report(file, templateError);
        }
        else
        {
            result.Report(new BuildError(file, 1, error.Message));
        }
    }
}
