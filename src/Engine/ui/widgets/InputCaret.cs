using System.Numerics;

namespace FleetEngine;

/// <summary>Draws the caret and the selection of an input field.</summary>
internal sealed class InputCaret : Graphic, IFrameUpdate
{
    public const float Width = 3f;

    private const double BlinkSeconds = 0.5;
    private static readonly Color selectionColor = new(0.31f, 0.78f, 1f, 0.35f);

    private readonly List<Rect> selection = [];
    private Rect caret;
    private double shownSince;

    public void Show(Label label, int index, int anchor)
    {
        IsRaycastTarget = false;
        Color = label.Color;
        shownSince = Clock.UnscaledNow;
        var layout = label.Arrange();
        caret = layout.CaretAt(index) with { Width = Width };
        selection.Clear();
        layout.FindArea(Math.Min(index, anchor), Math.Max(index, anchor), selection);
        Tint = Color.White;
        MarkVerticesDirty();
    }

    public void FrameUpdate()
    {
        var isSeen = (int)((Clock.UnscaledNow - shownSince) / BlinkSeconds) % 2 == 0;
        Tint = Color.White with { A = isSeen || selection.Count > 0 ? 1f : 0f };
    }

    protected override void Fill(UiMesh mesh)
    {
        var corner = new Vector2(UiRect.Rect.X, UiRect.Rect.Max.Y);
        var white = new Vector4(GlyphAtlas.White, GlyphAtlas.White.X, GlyphAtlas.White.Y);
        foreach (var area in selection)
        {
            mesh.AddQuad(area with { X = area.X + corner.X, Y = area.Y + corner.Y }, white, selectionColor);
        }

        if (selection.Count == 0)
        {
            mesh.AddQuad(caret with { X = caret.X + corner.X, Y = caret.Y + corner.Y }, white, Color);
        }
    }
}
