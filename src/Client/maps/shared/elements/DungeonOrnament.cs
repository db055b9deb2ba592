using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>A piece of scenery. Not registered as an entity: can't be found or tapped, and raises no events.</summary>
public sealed class DungeonOrnament : BaseDEntity
{
    public DungeonOrnament(SceneObject rootGO, int elementId) : base(elementId, MapEntityType.OTHER)
    {
        RootTran = rootGO.Transform;
        TransformUtil.SetLayer(RootTran, Define.LayerIntBattle);
        CheckLight();
    }

    /// <summary>Sets the range of a light in the scenery to that of the map.</summary>
    public void CheckLight()
    {
        if (RootTran?.Owner.GetComponentInChildren<Light>() is { } light)
        {
            light.Range = DungeonRDataManager.Instance.GetLightRange();
        }
    }

    public void SetCameraTran(Transform? cameraTran)
    {
        if (RootTran is { } root)
        {
            ElementAppearance.FaceGlowToCamera(root, cameraTran);
        }
    }

    public override void Destroy()
    {
        base.Destroy();
        EngineObject.Destroy(RootTran?.Owner);
        RootTran = null;
    }
}
