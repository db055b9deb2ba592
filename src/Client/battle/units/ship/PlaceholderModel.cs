using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Placeholder for a missing ship model: a plain box, so that the ship is visible and can fight.</summary>
internal static class PlaceholderModel
{
    public static SceneObject Create(EntityType type)
    {
        var size = new Vector3(8f, 6f, 30f) * (1f + 0.7f * Math.Clamp(type - EntityType.Orv_Frigate, 0, 4));
        var model = new SceneObject(nameof(PlaceholderModel)) { Layer = Define.LayerIntBattle };
        var boxCollider = model.AddComponent<BoxCollider>();
        (boxCollider.Size, boxCollider.Enabled) = (size, false);
        model.AddComponent<SPDemolitionMC>();

        var hull = new SceneObject("Hull", model.Transform) { Layer = model.Layer };
        hull.Transform.LocalScale = size;
        hull.AddComponent<MeshFilter>().SharedMesh = BuiltInMeshes.Cube;
        hull.AddComponent<MeshRenderer>().SharedMaterial = BuiltInMaterials.Flat; // each ship gets its own copy
        return model;
    }
}
