/*
 * Stretches the border template to the battlefield's size, or creates nothing if the template is
 * missing.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

public sealed class BattleMapBorder
{
    public BattleMapBorder(Transform parent)
    {
        var (length, width) = BattlefieldFactory.Size;
        BattlefieldFactory.Create("BattleMapBorder_Pre", parent)?.LocalScale = new Vector3(length, 1, width);
    }
}
