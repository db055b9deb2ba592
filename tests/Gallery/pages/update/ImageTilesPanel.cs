using System.Numerics;
using FleetEngine;
using vorpack;
using Asset = vorpack.Asset;

namespace FleetClient.Gallery.Pages;

/// <summary>Shows the parts of the image that are installed, each in its latest version.</summary>
internal sealed class ImageTilesPanel : Component, IFrameUpdate
{
    private const float Gap = 3f;

    private readonly (RawImage Image, Asset? Handle, string File)[] tiles =
        new (RawImage, Asset?, string)[DemoContent.Columns * DemoContent.Rows];

    private double nextCheckTime;

    /// <summary>True to load the installed parts, false to release them.</summary>
    public bool IsShown { get; set; } = true;

    public void FrameUpdate()
    {
        if (Clock.RealNow < nextCheckTime)
        {
            return;
        }

        nextCheckTime = Clock.RealNow + 0.1;
        for (var i = 0; i < tiles.Length; i++)
        {
            ref var tile = ref tiles[i];
            var bundleInfo = IsShown ? Versions.GetBundle(DemoContent.GetTilePath(i)) : null;
            var fileName = bundleInfo is not null && Versions.IsDownloaded(bundleInfo, checkStreamingAssets: true)
                ? bundleInfo.nameWithAppendHash
                : "";
            if (tile.Handle is null && fileName.Length > 0)
            {
                tile = (tile.Image, Asset.LoadAsync(DemoContent.GetTilePath(i), typeof(Texture), Show), fileName);
            }
            else if (tile.Handle is not null && (tile.File != fileName && (fileName.Length > 0 || !IsShown)))
            {
                // Release the old version first; the next update loads the new one.
                tile.Handle.Release();
                tile = (tile.Image, null, "");
                tile.Image.Owner.Active = false;
            }
        }
    }

    /// <summary>
    /// Clears all references without releasing them. For a restarted asset library, which has already released everything.
    /// </summary>
    public void ClearReferences()
    {
        for (var i = 0; i < tiles.Length; i++)
        {
            tiles[i] = (tiles[i].Image, null, "");
            tiles[i].Image.Owner.Active = false;
        }
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < tiles.Length; i++)
        {
            var image = new SceneObject($"Piece {i}", Transform).AddComponent<RawImage>();
            int column = i % DemoContent.Columns, row = DemoContent.Rows - 1 - i / DemoContent.Columns;
            image.UiRect.SetAnchors(
                new Vector2((float)column / DemoContent.Columns, (float)row / DemoContent.Rows),
                new Vector2((column + 1f) / DemoContent.Columns, (row + 1f) / DemoContent.Rows));
            (image.UiRect.OffsetMin, image.UiRect.OffsetMax) = (new Vector2(Gap), new Vector2(-Gap));
            image.Owner.Active = false;
            tiles[i] = (image, null, "");
        }
    }

    private void Show(Asset handle)
    {
        if (Array.Find(tiles, tile => tile.Handle == handle).Image is { } image)
        {
            image.Picture = handle.asset as Texture;
            image.Owner.Active = image.Picture is not null;
        }
    }
}
