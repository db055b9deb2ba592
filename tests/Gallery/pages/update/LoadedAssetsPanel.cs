using FleetEngine;
using Asset = vorpack.Asset;
using Bundle = vorpack.Bundle;

namespace FleetClient.Gallery.Pages;

/// <summary>Lists loaded assets with their reference counts, and open bundles.</summary>
internal sealed class LoadedAssetsPanel : Component, IFrameUpdate
{
    private Label countsLabel = null!;
    private Label handlesLabel = null!;

    /// <summary>True to list the bundles, false to show only their number.</summary>
    public bool ListsBundles { get; set; }

    public void FrameUpdate()
    {
        countsLabel.Text = $"{Asset.Cache.Count} assets 资源　　{Bundle.AssetBundles.Count} open bundles 资源包";
        var assets = Asset.Cache.Values.Select(
            static handle => $"{handle.referenceCount} ×  {handle.pathOrURL["Assets/Res/".Length..]}");
        var bundles = Bundle.Cache.Values.Select(
            static handle => $"{handle.referenceCount} ×  {handle.info.name}");
        handlesLabel.Text = string.Join('\n', ListsBundles ? assets.Concat(bundles) : assets);
    }

    protected override void OnCreated()
    {
        var column = UiKit.Column(this, spacing: 14f);
        column.UiRect.Fill(40f, 30f, 40f, 30f);
        countsLabel = UiKit.Text(column, "");
        handlesLabel = UiKit.Text(column, "", UiTheme.SmallSize, TextAnchor.UpperLeft);
        handlesLabel.Color = UiTheme.SecondaryText;
    }
}
