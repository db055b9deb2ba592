using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Trigger collider of the battlefield's surface, for touches and raycasts that hit nothing else. Contacts with ships are
/// disabled.
/// </summary>
public sealed class BattlefieldComp
{
    public BattlefieldComp(Transform parent)
    {
        var (length, width) = BattlefieldFactory.Size;
        var battlefield = RootObject.Create(BattleDefine.BattlefieldCompGOName, parent);
        battlefield.Layer = Define.LayerIntBattlefield;
        Physics.SetCollisionMask(battlefield.Layer, 0);
        battlefield.AddComponent<BoxCollider>().IsTrigger = true;
        battlefield.Transform.LocalScale = new Vector3(2 * length, 1, 2 * width);
    }
}
