using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Scenery: nobody finds, taps or hears of it.</summary>
public sealed class DungeonOrnament : BaseDEntity
{
    public DungeonOrnament(SceneObject rootGO, int elementId) : base(elementId, MapEntityType.OTHER)
    {
        RootTran = rootGO.Transform;
        TransformUtil.SetLayer(RootTran, Define.LayerIntBattle);
        CheckLight();
    }

    /// <summary>A light among the scenery reaches as far as that of the map.</summary>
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
            ElementLooks.TurnGlow(root, cameraTran);
        }
    }

    public override void Destroy()
    {
        base.Destroy();
        EngineObject.Destroy(RootTran?.Owner);
        RootTran = null;
    }
}
