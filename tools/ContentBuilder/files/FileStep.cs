/*
 * Passes each asset for which AssetLoaders finds a loader to the output under its own path,
 * expanding "Kit/" short names in templates on the way.
 */
using System.Text;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Copies files that the engine loads unchanged: templates, scenes, materials, texts, sounds.</summary>
public sealed class FileStep : IBuildStep
{
    public string Name => "files";

    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders) =>
        from source in folders.FindAssets("")
        where AssetLoaders.Find(source.File, typeof(EngineObject)) is not null
        select new BuildUnit(
            source.AssetPath, [source.File], result => result.Write(source.AssetPath, Read(source.File)));

    /// <summary>
    /// Only templates are decoded as text; other files stay raw bytes, so binary data isn't
    /// altered.
    /// </summary>
    private static byte[] Read(string file) => Path.GetExtension(file) == AssetExtensions.Template
        ? Encoding.UTF8.GetBytes(UiKitNames.Expand(File.ReadAllText(file)))
        : File.ReadAllBytes(file);
}
