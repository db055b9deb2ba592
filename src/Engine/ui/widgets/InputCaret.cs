/*
 * Show takes the caret and selection rectangles from the label's layout, FillMesh turns them into
 * quads, and FrameUpdate blinks through the tint alone, without a new mesh.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Draws the caret and the selection of an input field.</summary>
internal sealed class InputCaret : Graphic, IFrameUpdate
{
    public const float Width = 3f;

    private const double BlinkSeconds = 0.5;
    private static readonly Color selectionColor = new(0.31f, 0.78f, 1f, 0.35f);

    private readonly List<Rect> selectionRects = [];
    private Rect caretRect;
    private double blinkStartTime;

    public void Show(Label label, int index, int anchor)
    {
        IsRaycastTarget = false;
        Color = label.Color;
        // Restarts the blinking, so the caret is visible right after each move.
        blinkStartTime = Clock.UnscaledNow;
        var layout = label.Arrange();
        caretRect = layout.GetCaretRect(index) with { Width = Width };
        selectionRects.Clear();
        // The anchor may lie on either side of the caret: caret 6 and anchor 2 give the range 2 to
        // 6.
        layout.FindSelectionRects(Math.Min(index, anchor), Math.Max(index, anchor), selectionRects);
        Tint = Color.White;
        MarkVerticesDirty();
    }

    public void FrameUpdate()
    {
        // Even half seconds are visible: 0.7 s gives 1 (hidden), 1.2 s gives 2 (visible).
        var isVisible = (int)((Clock.UnscaledNow - blinkStartTime) / BlinkSeconds) % 2 == 0;
        Tint = Color.White with { A = isVisible || selectionRects.Count > 0 ? 1f : 0f };
    }

    protected override void FillMesh(UiMesh mesh)
    {
        // Layout positions count from the top left corner of the rect.
        var origin = new Vector2(UiRect.Rect.X, UiRect.Rect.Max.Y);
        var white = new Vector4(GlyphAtlas.White, GlyphAtlas.White.X, GlyphAtlas.White.Y);
        foreach (var area in selectionRects)
        {
            mesh.AddQuad(area with { X = area.X + origin.X, Y = area.Y + origin.Y }, white, selectionColor);
        }

        if (selectionRects.Count == 0)
        {
            mesh.AddQuad(caretRect with { X = caretRect.X + origin.X, Y = caretRect.Y + origin.Y }, white, Color);
        }
    }
}
