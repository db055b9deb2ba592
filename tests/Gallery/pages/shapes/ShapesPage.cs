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
        var shapeKinds = ShapeDrawFunctions.All;
        var columns = (shapeKinds.Length + 1) / 2;
        for (var i = 0; i < shapeKinds.Length * 2; i++)
        {
            var (row, column) = (i % shapeKinds.Length / columns + i / shapeKinds.Length * 2, i % shapeKinds.Length % columns);
            var shape = new SceneObject(shapeKinds[i % shapeKinds.Length].Name, root.Transform).AddComponent<RotatingShape>();
            shape.Transform.Position = new Vector3((column - (columns - 1) / 2f) * Width, (1.5f - row) * Height, 0);
            (shape.Draw, shape.IsHidden) = (shapeKinds[i % shapeKinds.Length].Draw, i >= shapeKinds.Length);
            AddName(canvas, camera, shape.Transform);
        }

        var beamMaterial = new Material(Shader.Find("Scene/Plain")) { Color = UiTheme.Border };
        for (var row = 0; row < 4; row++)
        {
            var beamTransform = SpaceScenery.AddMesh(root.Transform, "beam", BuiltInMeshes.Cube, beamMaterial).Transform;
            beamTransform.Position = new Vector3(0, (1.5f - row) * Height, -6);
            beamTransform.LocalScale = new Vector3(columns * Width, 1.6f, 1);
        }
    }

    private static void AddName(Canvas canvas, Camera camera, Transform shape)
    {
        var nameLabel = UiKit.Text(canvas, shape.Name, UiTheme.SmallSize, TextAnchor.UpperCenter);
        var position = camera.WorldToViewport(shape.Position + new Vector3(0, -4.4f, 0));
        nameLabel.UiRect.SetAnchors(new Vector2(position.X, position.Y), new Vector2(position.X, position.Y));
        (nameLabel.UiRect.Pivot, nameLabel.UiRect.SizeDelta) = (new Vector2(0.5f, 1f), new Vector2(300f, 40f));
        nameLabel.Color = UiTheme.SecondaryText;
    }

    /// <summary>Rotates, and draws its shape every frame, as debugging code does.</summary>
    private sealed class RotatingShape : Component, IFrameUpdate
    {
        public ShapeDrawFunctions.DrawShape? Draw { get; set; }

        public bool IsHidden { get; set; }

        public void FrameUpdate()
        {
            Transform.Rotate(new Vector3(0, 25f * Clock.Delta, 0), inWorld: true);
            Draw?.Invoke(Transform.Position, Transform.Rotation, IsHidden);
        }

        protected override void OnCreated() => Transform.Euler = new Vector3(-50, 30, 0);
    }
}
