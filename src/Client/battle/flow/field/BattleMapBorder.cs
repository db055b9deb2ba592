using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Visible border of the battlefield.</summary>
public sealed class BattleMapBorder
{
    public BattleMapBorder(Transform parent)
    {
        var (length, width) = BattlefieldFactory.Size;
        BattlefieldFactory.Make("BattleMapBorder_Pre", parent)?.LocalScale = new Vector3(length, 1, width);
    }
}
