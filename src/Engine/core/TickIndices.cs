namespace FleetEngine;

/// <summary>Positions of a component in the lists of frame callbacks, set by <see cref="TickList{TCall}"/>.</summary>
internal struct TickIndices
{
    public int Frame;
    public int Late;
    public int Physics;
    public int Picture;
}
