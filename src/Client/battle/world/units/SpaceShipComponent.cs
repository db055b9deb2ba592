/*
 * Keeps a ship's model data, fight data and firing points together until the component is
 * destroyed.
 */
using PB;
using XPlay;

namespace Orv;

/// <summary>Data of a ship in the battle world.</summary>
public sealed class SpaceShipComponent : Entity, IAwake, IDestroy
{
    public RoleData? RoleData { get; set; }

    public FightShip? FightShip { get; set; }

    /// <summary>
    /// Filled by Init, which appends; clear it before another Init.
    /// </summary>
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
