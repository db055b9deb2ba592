/*
 * Points from the screen border to the task's target and selects it when clicked. It listens to no
 * map events, so it stays in use until the panel removes it with its entity or is destroyed.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Arrow to a fleet or fortress outside the screen that the player's task requires to beat.</summary>
public sealed class DMonsterDirIcon : UIFollow3DInsideScreenItemBase
{
    private readonly BaseDEntity target;
    private readonly int entityId;
    private readonly ButtonCus? button;

    public DMonsterDirIcon(SceneObject go, BaseDEntity entity) : base(go)
    {
        (target, entityId) = (entity, entity.m_entityId);
        var widgets = go.GetComponent<UIReference>();
        SetDirTran(widgets.Find<UiRect>("Diretion"));
        button = widgets.Find<ButtonCus>("Click");
        button?.Clicked += OnClickBtn;
        // Visible starts as false, and the collection skips such items, so the arrow would never
        // be placed without this.
        SetGoActive(true);
    }

    public override Vector3 GetTargetVector3() => target.Position;

    public override void Destroy()
    {
        button?.Clicked -= OnClickBtn;
        EngineObject.Destroy(m_rootGo);
    }

    /// <summary>
    /// Hides by scale alone, so the object stays active; Outside must restore the scale because the
    /// base class's Update doesn't touch it.
    /// </summary>
    protected override void Inside() => m_rootRectTran.Transform.LocalScale = Vector3.Zero;

    protected override void Outside(Vector2 hudPosition) => m_rootRectTran.Transform.LocalScale = Vector3.One;

    private void OnClickBtn() => InnerMap.Select(entityId);
}
