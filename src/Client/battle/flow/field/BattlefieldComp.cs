using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>The surface that touches and rays meet where nothing else is.</summary>
public sealed class BattlefieldComp
{
    public BattlefieldComp(Transform parent)
    {
        var (length, width) = FieldPart.Size;
        var field = RootObject.Create(BattleDefine.BattlefieldCompGOName, parent);
        field.Layer = Define.LayerIntBattle;
        field.AddComponent<BoxCollider>().IsTrigger = true;
        field.Transform.LocalScale = new Vector3(2 * length, 1, 2 * width);
    }
}
