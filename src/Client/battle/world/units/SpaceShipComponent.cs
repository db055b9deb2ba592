using PB;
using XPlay;

namespace Orv;

/// <summary>What the battle world keeps of a ship.</summary>
public sealed class SpaceShipComponent : Entity, IAwake, IDestroy
{
    public RoleData? RoleData { get; set; }

    public FightShip? FightShip { get; set; }

    public List<MouthInfo> MouthInfos { get; } = [];
}

public sealed class SpaceShipComponentDestroySystem : DestroySystem<SpaceShipComponent>
{
    protected override void Destroy(SpaceShipComponent self)
    {
        self.MouthInfos.Clear();
        (self.RoleData, self.FightShip) = (null, null);
    }
}
