namespace FleetEngine;

/// <summary>Invisible rectangle that receives pointer events.</summary>
public sealed class HitArea : Graphic
{
    protected override void FillMesh(UiMesh mesh)
    {
    }
}
