using System.Numerics;
using FleetEngine;

namespace Orv;

/// <summary>Handles clicks on the map. Clicks have no effect yet.</summary>
public sealed class OperaComponent : Entity, IAwake, IUpdate
{
    public Vector3 ClickPoint { get; set; }

    /// <summary>Layer mask of clickable objects.</summary>
    public int mapMask { get; set; }

    public C2M_PathfindingResult frameClickMap { get; } = new();
}

public sealed class OperaComponentAwakeSystem : AwakeSystem<OperaComponent>
{
    protected override void Awake(OperaComponent self) => self.mapMask = Layers.GetMask(LayerNames.MAP);
}

public sealed class OperaComponentUpdateSystem : UpdateSystem<OperaComponent>
{
    protected override void Update(OperaComponent self)
    {
    }
}
