using System.Globalization;
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>
/// Something that the server has placed on the map and that never moves. It can be found by its id at once; its model
/// comes, and answers to taps, when its turn has come.
/// </summary>
public abstract class DungeonElementBase : BaseDEntity
{
    private readonly DungeonElement config;
    private Transform? cameraTran;
    private DCollisionComp? collision;

    protected DungeonElementBase(SceneObject rootGO, DungeonMapElement record, DungeonElement config, MapEntityType type)
        : base(record.entityId, type)
    {
        (this.config, DungeonMapElement) = (config, record);
        rootGO.Name = record.entityId.ToString(CultureInfo.InvariantCulture);
        RootTran = rootGO.Transform;
        TransformUtil.SetLayer(RootTran, Define.LayerIntBattle);
        LocalScale = ElementLooks.ScaleOf(config.anchorDistance, config.innerDistance);
        Position = ElementLooks.PlaceOf(record.pos?.x ?? 0f, record.pos?.y ?? 0f);
    }

    /// <summary>The open map's own record, in which the server's changes appear. None once the element has ended.</summary>
    public DungeonMapElement? DungeonMapElement { get; private set; }

    public int DefineId => DungeonMapElement?.defineId ?? 0;

    public bool IsVisible { get; private set; }

    /// <summary>The server has told of the whole map anew, in new records.</summary>
    public void Renew(DungeonMapElement record)
    {
        if (DungeonMapElement is not null)
        {
            DungeonMapElement = record;
            OnRecordChanged();
        }
    }

    /// <summary>Whom the element's glow turns to.</summary>
    public void SetCameraTran(Transform? cameraTran) => this.cameraTran = cameraTran;

    /// <summary>Without a model there is nothing to see or to tap, and nobody hears of it.</summary>
    public void Visible()
    {
        if (!EngineObject.Exists(RootTran))
        {
            return;
        }

        IsVisible = true;
        var model = DungeonResManager.Instance.GetResGOInstanceByRN(
            config.model ?? "", ResPathTypeEnum.DungeonPlanet, isFoe: false, RootTran);
        if (model is null)
        {
            return;
        }

        TransformUtil.SetParent(model.Transform, RootTran);
        TransformUtil.SetLayer(model.Transform, Define.LayerIntBattle);
        model.AddComponent<SphereCollider>();
        collision = new DCollisionComp(m_entityId, model.AddComponent<DCollisionMC>());
        ElementLooks.TurnGlow(model.Transform, cameraTran);
        MapEvents.ElementAdded.Raise(m_entityId);
        OnRecordChanged();
    }

    /// <summary>Those who hear of it can still find the element.</summary>
    public override void Destroy()
    {
        if (DungeonMapElement is null)
        {
            return;
        }

        MapEvents.ElementLeaves.Raise(m_entityId);
        base.Destroy();
        DungeonMapElement = null;
        collision?.Destroy();
        collision = null;
        EngineObject.Destroy(RootTran?.Owner);
        RootTran = null;
    }

    /// <summary>The element stands, or what the server says of it has changed.</summary>
    internal virtual void OnRecordChanged()
    {
    }
}
