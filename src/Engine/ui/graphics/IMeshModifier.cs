namespace FleetEngine;

/// <summary>
/// A component beside a graphic that changes its mesh each time it is made, in the order in which such components were
/// added. To have it made again, ask <see cref="Graphic.MarkVerticesDirty"/>.
/// </summary>
public interface IMeshModifier
{
    void ModifyMesh(UiMesh mesh);
}
