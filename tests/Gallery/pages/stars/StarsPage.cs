using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Moving, flickering stars behind a rotating glow, and the panel with their settings.</summary>
internal sealed class StarsPage : GalleryPage
{
    private SceneObject? controls;

    public override string Title => "Star background";

    public override int Order => 12;

    public override void Open(SceneObject root)
    {
        var camera = new SceneObject("camera", root.Transform) { Tag = "MainCamera" }.AddComponent<Camera>();
        (camera.ClearMode, camera.Background) = (ClearMode.Color, UiTheme.Space);
        camera.Transform.Position = new Vector3(0, 0, -160);

        var smallStars = AddLayer(root, "small stars", "Scene/StarBackground", 40f, StarTexture.Paint(900, 1, Color.Black));
        smallStars.SharedMaterial!.SetTexture(
            "_FlickerTex", new Texture(StarTexture.PaintFlicker()) { Wrap = TextureWrap.Repeat });
        var flickering = smallStars.Owner.AddComponent<StarFlickering>();
        (flickering.renderer, flickering.scrollSpeed) = (smallStars, new Vector2(0.0004f, 0f));
        flickering.flickerSpeed = new Vector2(0.006f, 0.004f);

        var largeStars = AddLayer(root, "large stars", "Effect/Additive", 20f, StarTexture.Paint(16, 4, Color.Black));
        var scrollingSprite = largeStars.Owner.AddComponent<LoopingSprite>();
        (scrollingSprite.renderer, scrollingSprite.scrollSpeed) = (largeStars, new Vector2(0.002f, 0.0005f));

        // The square is horizontal, so it must be rotated to face the camera.
        var billboard = new SceneObject("glow", root.Transform).AddComponent<Billboard>();
        billboard.Transform.Position = new Vector3(46, 18, 0);
        var glow = SpaceScenery.AddMesh(
            billboard.Transform, "square", SpaceScenery.Square, new Material(Shader.Find("Effect/Glow")));
        glow.SharedMaterial!.SetColor("_TintColor", UiTheme.Accent with { A = 0.6f });
        (glow.Transform.LocalEuler, glow.Transform.LocalScale) = (new Vector3(90, 0, 0), new Vector3(26));

        controls = new SceneObject("Star controls");
        var panel = controls.AddComponent<GUIControls>();
        (panel.maxSpeed, panel.maxZoom) = (8f, 60f);
        (panel.horizontalMovement, panel.maxX) = (true, 40f);
        (panel.verticalMovement, panel.maxY) = (true, 20f);
    }

    public override void Close()
    {
        EngineObject.Destroy(controls);
        Clock.Scale = 1f;
    }

    private static MeshRenderer AddLayer(SceneObject root, string name, string shader, float distance, Picture stars)
    {
        var material = new Material(Shader.Find(shader))
        {
            MainTexture = new Texture(stars) { Wrap = TextureWrap.Repeat }, MainTextureScale = new Vector2(3f, 2f),
        };
        var layer = SpaceScenery.AddMesh(root.Transform, name, SpaceScenery.Square, material);
        layer.Transform.Position = new Vector3(0, 0, distance);
        layer.Transform.Euler = new Vector3(-90, 0, 0);
        layer.Transform.LocalScale = new Vector3(210, 1, 130);
        return layer;
    }
}
