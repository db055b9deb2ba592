using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Arrow to a fleet or fortress outside the screen that the player's task requires to beat.</summary>
public sealed class DMonsterDirIcon : UIFollow3DInsideScreenItemBase
{
    private readonly BaseDEntity dEntity;
    private readonly int entityId;
    private readonly ButtonCus? btn;

    public DMonsterDirIcon(SceneObject go, BaseDEntity entity) : base(go)
    {
        (dEntity, entityId) = (entity, entity.m_entityId);
        var widgets = go.GetComponent<UIReference>();
        SetDirTran(widgets.Need<UiRect>("Diretion"));
        btn = widgets.Need<ButtonCus>("Click");
        btn?.Clicked += OnClickBtn;
        SetGoActive(true);
    }

    public override Vector3 GetTargetVector3() => dEntity.Position;

    public override void Destroy()
    {
        btn?.Clicked -= OnClickBtn;
        EngineObject.Destroy(m_rootGo);
    }

    protected override void Inside() => m_rootRectTran.Transform.LocalScale = Vector3.Zero;

    protected override void Outside(Vector2 insidePos) => m_rootRectTran.Transform.LocalScale = Vector3.One;

    private void OnClickBtn() => MapDriver.Select(entityId);
}
