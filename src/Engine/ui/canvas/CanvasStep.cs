namespace FleetEngine;

/// <summary>One draw call of a canvas, or an inner canvas that is drawn at this place.</summary>
internal readonly record struct CanvasStep(
    IndexRange Range, Material? Material, PropertyBlock? Properties, Mask Mask, Canvas? Inner, bool IsSharp);
