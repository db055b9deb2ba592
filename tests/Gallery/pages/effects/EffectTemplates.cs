/*
 * Packs the files of the effects folder into a bundle in the cache folder, opens it and creates
 * effects from it by name. Dispose closes the bundle and destroys its assets.
 */
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Effect templates of the game. They are packed at startup from source files beside the program.</summary>
internal sealed class EffectTemplates : IDisposable
{
    private const string Folder = "Assets/Res/Effects/";

    private readonly Bundle bundle;

    public EffectTemplates()
    {
        var writer = new BundleWriter();
        foreach (var source in Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, Folder)))
        {
            // The key must match the path that Create builds: "Dust" is loaded as
            // "Assets/Res/Effects/Dust.prefab".
            writer.Add(Folder + Path.GetFileName(source), File.ReadAllBytes(source));
        }

        var bundlePath = Path.Combine(EngineHost.Current.Services.Folders.Cache, "effects.bundle");
        File.WriteAllBytes(bundlePath, writer.ToArray());
        bundle = Bundle.Open(bundlePath)!;
    }

    public SceneObject Create(string name, Transform parent) =>
        SceneObject.Instantiate(bundle.Load<SceneObject>($"{Folder}{name}.prefab")!, parent);

    public void Dispose() => bundle.Close(destroyAssets: true);
}
