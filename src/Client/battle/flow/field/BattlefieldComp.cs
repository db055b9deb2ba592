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
        var field = RootObject.Create(BattleDefine.BattlefieldCompGOName, parent);
        field.Layer = Define.LayerIntBattlefield;
        Physics.SetCollisionMask(field.Layer, 0);
        field.AddComponent<BoxCollider>().IsTrigger = true;
        field.Transform.LocalScale = new Vector3(2 * length, 1, 2 * width);
    }
}
