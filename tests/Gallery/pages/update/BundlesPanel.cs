using System.Collections;
using System.Numerics;
using FleetEngine;
using vorpack;
using Scene = vorpack.Scene;

namespace FleetClient.Gallery.Pages;

/// <summary>Buttons that load and release a model and switch between scenes.</summary>
internal sealed class BundlesPanel : Component
{
    private const string Model = "Assets/Res/Prefab/Scene/Planet.prefab";

    private InstantiateObject? model;
    private Scene? scene;
    private Label statusLabel = null!;

    public void ReleaseAll()
    {
        model?.Destroy();
        scene?.Release();
        (model, scene) = (null, null);
    }

    protected override void OnCreated()
    {
        var column = UiKit.Column(this);
        column.UiRect.Fill(40f, 30f, 40f, 30f);
        statusLabel = UiKit.Text(column, "Reading the manifests ...");
        var row = UiKit.Row(column);
        UiKit.Button(row, "Home 基地", () => Show("Home_001_Sce"));
        UiKit.Button(row, "Map 星图", () => Show("Map_001_Sce"));
        UiKit.Button(row, "Dock 船坞", () => Show("Dock_001_Sce"));
        row = UiKit.Row(column);
        UiKit.Button(row, "Model 模型", () => StartRoutine(ShowModel()));
        UiKit.Button(row, "Release all 释放", ReleaseAll, UiTheme.Warning);
        StartRoutine(ReadVersions());
    }

    private IEnumerator ReadVersions()
    {
        var versions = Versions.InitializeAsync(isHotUpdate: false);
        yield return versions;
        if (versions.error.Length > 0)
        {
            statusLabel.Text = versions.error;
            yield break;
        }

        statusLabel.Text = $"Content version {Versions.ManifestsVersion}";
        Show("Home_001_Sce");
    }

    /// <summary>Releases the previous scene when the new one is loaded. The gallery's own scene stays open.</summary>
    private void Show(string name)
    {
        var previousScene = scene;
        scene = Scene.LoadAsync(
            $"Assets/Res/Scene/{name}{AssetExtensions.Scene}", _ => previousScene?.Release(), isAdditive: true);
    }

    private IEnumerator ShowModel()
    {
        model?.Destroy();
        model = InstantiateObject.InstantiateAsync(Model);
        yield return model;
        if (model?.result is { } planet)
        {
            planet.Transform.SetParent(Transform.Root, keepWorld: false);
            planet.Transform.LocalPosition = new Vector3(-110f, 90f, 0f);
            planet.Transform.LocalScale = new Vector3(60f);
        }
    }
}
