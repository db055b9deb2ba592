namespace FleetEngine;

/// <summary>A component's places in the frame passes, kept by <see cref="TickList{TCall}"/>.</summary>
internal struct TickPlaces
{
    public int Frame;
    public int Late;
    public int Physics;
    public int Picture;
}
