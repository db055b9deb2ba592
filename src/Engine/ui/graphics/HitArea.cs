namespace FleetEngine;

/// <summary>Takes pointers in its rectangle and shows nothing.</summary>
public sealed class HitArea : Graphic
{
    protected override void Fill(UiMesh mesh)
    {
    }
}
