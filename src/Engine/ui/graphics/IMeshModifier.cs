namespace FleetEngine;

/// <summary>
/// Component that modifies the mesh of the graphic on the same object. Modifiers run in the order in which they were added.
/// Call <see cref="Graphic.MarkVerticesDirty"/> after a change.
/// </summary>
public interface IMeshModifier
{
    void ModifyMesh(UiMesh mesh);
}
