namespace FleetEngine;

/// <summary>A draw call of a canvas, or an inner canvas to be drawn at this point.</summary>
internal readonly record struct CanvasDrawCall(
    IndexRange Range, Material? Material, PropertyBlock? Properties, Mask Mask, Canvas? InnerCanvas, bool IsPixelAligned);
