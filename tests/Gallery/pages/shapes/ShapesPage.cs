using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// All debug shapes behind a beam. The upper row is drawn on top of everything, the lower row with a depth test.
/// </summary>
internal sealed class ShapesPage : GalleryPage
{
    private const float Width = 11.9f;
    private const float Height = 14.5f;

    public override string Title => "Debug shapes";

    public override int Order => 31;

    public override void Open(SceneObject root)
    {
        var camera = SpaceScenery.AddCamera(root.Transform, new Vector3(0, 8, -106), new Vector3(0, -1, 0));
        camera.Owner.Tag = "MainCamera";
        var canvas = UiKit.Canvas("Names", root.Transform);
        var kinds = ShapeKinds.All;
        var columns = (kinds.Length + 1) / 2;
        for (var i = 0; i < kinds.Length * 2; i++)
        {
            var (row, column) = (i % kinds.Length / columns + i / kinds.Length * 2, i % kinds.Length % columns);
            var shape = new SceneObject(kinds[i % kinds.Length].Name, root.Transform).AddComponent<TurningShape>();
            shape.Transform.Position = new Vector3((column - (columns - 1) / 2f) * Width, (1.5f - row) * Height, 0);
            (shape.Draw, shape.IsHidden) = (kinds[i % kinds.Length].Draw, i >= kinds.Length);
            AddName(canvas, camera, shape.Transform);
        }

        var beam = new Material(Shader.Find("Scene/Plain")) { Color = UiTheme.Border };
        for (var row = 0; row < 4; row++)
        {
            var place = SpaceScenery.AddMesh(root.Transform, "beam", BuiltInMeshes.Cube, beam).Transform;
            place.Position = new Vector3(0, (1.5f - row) * Height, -6);
            place.LocalScale = new Vector3(columns * Width, 1.6f, 1);
        }
    }

    private static void AddName(Canvas canvas, Camera camera, Transform shape)
    {
        var name = UiKit.Text(canvas, shape.Name, UiTheme.SmallSize, TextAnchor.UpperCenter);
        var place = camera.WorldToViewport(shape.Position + new Vector3(0, -4.4f, 0));
        name.UiRect.SetAnchors(new Vector2(place.X, place.Y), new Vector2(place.X, place.Y));
        (name.UiRect.Pivot, name.UiRect.SizeDelta) = (new Vector2(0.5f, 1f), new Vector2(300f, 40f));
        name.Color = UiTheme.SecondaryText;
    }

    /// <summary>Rotates, and draws its shape every frame, as debugging code does.</summary>
    private sealed class TurningShape : Component, IFrameUpdate
    {
        public ShapeKinds.Painter? Draw { get; set; }

        public bool IsHidden { get; set; }

        public void FrameUpdate()
        {
            Transform.Rotate(new Vector3(0, 25f * Clock.Delta, 0), inWorld: true);
            Draw?.Invoke(Transform.Position, Transform.Rotation, IsHidden);
        }

        protected override void OnCreated() => Transform.Euler = new Vector3(-50, 30, 0);
    }
}
