/*
 * Previews the loading pictures and can render them to files. One stage object holds the current
 * scene; ShowPoster replaces it and returns the new camera, which SavePosters points at a render
 * texture. Saving runs as a coroutine, because each picture needs some frames before it can be
 * read.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// The images of the loading screen as 3D scenes. "Save all" renders them to image files in the content folder.
/// </summary>
internal sealed class PosterPage : ClientPage
{
    private const int Width = 1688;
    private const int Height = 780;

    private static readonly string[] names = ["001", "002", "003", "004", "005", "024"];

    private SceneObject? stage;

    public override string Title => "Loading pictures";

    public override int Order => 48;

    protected override void CreateContent(Transform root, Canvas canvas)
    {
        stage = new SceneObject("Stage", root);
        PosterScenes.Build(names[0], stage.Transform);
        var row = UiKit.Row(canvas);
        row.UiRect.PlaceAt(Vector2.Zero, new Vector2(60f, 30f), new Vector2(1500f, UiTheme.ControlHeight));
        foreach (var name in names)
        {
            UiKit.Button(row, name, () => ShowPoster(root, name));
        }

        UiKit.Button(row, "Save all", () => SaveAll(root), UiTheme.Warning);
    }

    private Camera ShowPoster(Transform root, string name)
    {
        // Removed at once, so that the old and the new scene never render in the same frame.
        EngineObject.DestroyNow(stage);
        stage = new SceneObject("Stage", root);
        return PosterScenes.Build(name, stage.Transform);
    }

    /// <summary>
    /// The coroutine needs a component to run on; a HitArea on the root serves as that and is
    /// reused the next time.
    /// </summary>
    private void SaveAll(Transform root) => root.Owner.GetOrAddComponent<HitArea>().StartRoutine(SavePosters(root));

    private System.Collections.IEnumerator SavePosters(Transform root)
    {
        var target = new RenderTexture(Width, Height, hasDepth: true, samples: 4);
        foreach (var name in names)
        {
            ShowPoster(root, name).Target = target;
            // Lets the new scene run for five frames, then waits for the end of the frame, when
            // the picture has been rendered and can be read.
            for (var frame = 0; frame < 5; frame++)
            {
                yield return null;
            }

            yield return Wait.EndOfFrame;
            // The path is relative, so the files land below the process's working directory.
            target.Read().Save($"content/Assets/Res/Texture/UI/Loading/Loading_Tex_{name}.png");
            EngineLog.Info($"Saved {name}");
        }

        // Replacing the stage also removes the last camera that renders into the texture, so this
        // comes before the texture is destroyed.
        ShowPoster(root, names[0]);
        EngineObject.Destroy(target);
    }
}
