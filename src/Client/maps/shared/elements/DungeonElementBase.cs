using System.Globalization;
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>
/// An immobile object that the server has placed on the map. Can be found by id at once; its model, which can be tapped, is
/// created later.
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
        LocalScale = ElementAppearance.GetScale(config.anchorDistance, config.innerDistance);
        Position = ElementAppearance.GetPosition(record.pos?.x ?? 0f, record.pos?.y ?? 0f);
    }

    /// <summary>
    /// Data of the element, shared with <see cref="DungeonRDataManager"/>. Null after <see cref="Destroy"/>.
    /// </summary>
    public DungeonMapElement? DungeonMapElement { get; private set; }

    public int DefineId => DungeonMapElement?.defineId ?? 0;

    public bool IsVisible { get; private set; }

    /// <summary>Replaces the element's data after the server has sent the whole map again.</summary>
    public void ReplaceData(DungeonMapElement record)
    {
        if (DungeonMapElement is not null)
        {
            DungeonMapElement = record;
            OnDataChanged();
        }
    }

    /// <summary>Sets the camera that the element's glow faces.</summary>
    public void SetCameraTran(Transform? cameraTran) => this.cameraTran = cameraTran;

    /// <summary>Creates the model. If it is missing, the element can't be seen or tapped, and no event is raised.</summary>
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
        ElementAppearance.FaceGlowToCamera(model.Transform, cameraTran);
        MapEvents.ElementAdded.Raise(m_entityId);
        OnDataChanged();
    }

    /// <summary>Raises the removal event first, while the element can still be found.</summary>
    public override void Destroy()
    {
        if (DungeonMapElement is null)
        {
            return;
        }

        MapEvents.ElementRemoving.Raise(m_entityId);
        base.Destroy();
        DungeonMapElement = null;
        collision?.Destroy();
        collision = null;
        EngineObject.Destroy(RootTran?.Owner);
        RootTran = null;
    }

    /// <summary>Called when the model was created and when the element's data has changed.</summary>
    internal virtual void OnDataChanged()
    {
    }
}
