/*
 * Keeps a grid of images in step with the asset bundles on disk. OnCreated makes one hidden image
 * per piece; FrameUpdate then compares the file name stored for each piece with the installed one,
 * and loads or releases the texture. A load ends in Show, which finds the piece by its handle. All
 * steps share the pieces array, where a null Handle goes with an empty File.
 */
using System.Numerics;
using FleetEngine;
using vorpack;
using Asset = vorpack.Asset;

namespace FleetClient.Gallery.Pages;

/// <summary>Shows the parts of the image that are installed, each in its latest version.</summary>
internal sealed class PicturePanel : Component, IFrameUpdate
{
    private const float Gap = 3f;

    private readonly (RawImage Image, Asset? Handle, string File)[] pieces =
        new (RawImage, Asset?, string)[DemoContent.Columns * DemoContent.Rows];

    private double nextLook;

    /// <summary>True to load the installed parts, false to release them.</summary>
    public bool IsShown { get; set; } = true;

    public void FrameUpdate()
    {
        // Looks up versions at most once per 0.1 of RealNow instead of in every frame.
        if (Clock.RealNow < nextLook)
        {
            return;
        }

        nextLook = Clock.RealNow + 0.1;
        for (var i = 0; i < pieces.Length; i++)
        {
            // By reference, so that the assignments below change the array and not a copy of the
            // tuple.
            ref var piece = ref pieces[i];
            var record = IsShown ? Versions.GetBundle(DemoContent.PathOf(i)) : null;
            // The name contains the hash, so a new version gives a different name. It is empty
            // while the panel is hidden or the bundle isn't downloaded, and an empty name doesn't
            // release a picture that is still shown.
            var file = record is not null && Versions.IsDownloaded(record, checkStreamingAssets: true)
                ? record.nameWithAppendHash
                : "";
            if (piece.Handle is null && file.Length > 0)
            {
                piece = (piece.Image, Asset.LoadAsync(DemoContent.PathOf(i), typeof(Texture), Show), file);
            }
            else if (piece.Handle is not null && (piece.File != file && (file.Length > 0 || !IsShown)))
            {
                // Release the old version first; the next update loads the new one.
                piece.Handle.Release();
                piece = (piece.Image, null, "");
                piece.Image.Owner.Active = false;
            }
        }
    }

    /// <summary>
    /// Clears all references without releasing them. For a restarted asset library, which has already released everything.
    /// </summary>
    public void Forget()
    {
        for (var i = 0; i < pieces.Length; i++)
        {
            pieces[i] = (pieces[i].Image, null, "");
            pieces[i].Image.Owner.Active = false;
        }
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < pieces.Length; i++)
        {
            var image = new SceneObject($"Piece {i}", Transform).AddComponent<RawImage>();
            // Index 0 gets the highest row number. With 4 columns and 3 rows, piece 5 is in column
            // 1 and row 3 - 1 - 1 = 1.
            int column = i % DemoContent.Columns, row = DemoContent.Rows - 1 - i / DemoContent.Columns;
            image.UiRect.SetAnchors(
                new Vector2((float)column / DemoContent.Columns, (float)row / DemoContent.Rows),
                new Vector2((column + 1f) / DemoContent.Columns, (row + 1f) / DemoContent.Rows));
            (image.UiRect.OffsetMin, image.UiRect.OffsetMax) = (new Vector2(Gap), new Vector2(-Gap));
            image.Owner.Active = false;
            pieces[i] = (image, null, "");
        }
    }

    private void Show(Asset handle)
    {
        // Without a match, Find returns a default tuple whose Image is null, so a handle that was
        // released or forgotten changes nothing.
        if (Array.Find(pieces, piece => piece.Handle == handle).Image is { } image)
        {
            image.Picture = handle.asset as Texture;
            image.Owner.Active = image.Picture is not null;
        }
    }
}
