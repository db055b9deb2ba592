/*
 * Checks the indicators around ships: the target mark, the range and pointer shown while a device
 * is aimed, and the circle of the weapon range. Ships are told to show or hide a hint, and the
 * tests then look up the resulting scene objects by name and read their size or visibility. The
 * touch rig provides the running battle, and its Run lets animations advance.
 */
using System.Numerics;
using FleetEngine;
using static FleetClient.SPAuxiliaryHintStateEnum;
using static FleetClient.Tests.Battles.BattleTouchRig;

namespace FleetClient.Tests.Battles;

/// <summary>Range and target indicators of ships in a running battle.</summary>
public sealed class ShipHintTests : IDisposable
{
    private readonly BattleTouchRig touchRig = new();

    public void Dispose() => touchRig.Dispose();

    /// <summary>Attacker id -1 removes the mark even if ships still attack.</summary>
    [Fact]
    public void TargetStaysMarkedUntilTheLastAttackerLeavesIt()
    {
        // Attackers are remembered by id. After 1, 2 and 3 have joined, the mark goes only when 3,
        // the last, leaves. Later -1 drops 1 and 2 together, so their own departures change
        // nothing, and a new attacker marks the ship again.
        var (enemy, states) = (Enemies[0], new List<SPAuxiliaryHintStateEnum>());
        foreach (var (state, attacker) in ((SPAuxiliaryHintStateEnum, int)[])
            [(SelectedTargetSP, 1), (SelectedTargetSP, 2), (None, 1), (SelectedTargetSP, 3), (None, 2), (None, 3),
            (SelectedTargetSP, 1), (SelectedTargetSP, 2), (None, -1), (None, 1), (None, 2), (SelectedTargetSP, 1), (None, 1)])
        {
            enemy.SetSPAuxiliaryHintState(state, attacker);
            states.Add(enemy.GetSPAuxiliaryHintState());
        }

        Assert.Equal(
            [.. Enumerable.Repeat(SelectedTargetSP, 5), None, SelectedTargetSP, SelectedTargetSP, None, None, None,
            SelectedTargetSP, None], states);
    }

    /// <summary>An indicator that is already visible keeps its size. The pointer's line starts at the ship.</summary>
    [Fact]
    public void DeviceHintShowsRangeAndImpactArea()
    {
        var ship = Own[0];
        ship.ShowOrHideSTHRange(true, 100f);
        // The hint is already visible, so 300 is ignored. The scale is a diameter, hence 200 for
        // the first range of 100.
        ship.ShowOrHideSTHRange(true, 300f);
        ship.ShowSTHPointer(STHPointerTypeEnum.ExplodeImpactRadius, 40f);
        ship.UpdateSTHPointer(ship.Position + new Vector3(0f, 0f, -50f), isShowTargetLight: false, isShowExplosionRadius: true);
        var hintRoot = SceneObject.Find($"SkillTriggerHint_SPEI({ship.EntityId})")!.Transform;
        Assert.Equal(new Vector3(200f), hintRoot.FindRecursive(ResDefine.RN_AttackRange)!.LocalScale);
        // Unlike the range, the impact value is used as the scale without doubling.
        Assert.Equal(new Vector3(40f), hintRoot.FindRecursive("SelectLight_Pre")!.LocalScale);
        // The pointer is 50 away from the ship, and the line is stretched to that length.
        Assert.Equal(50f, hintRoot.FindRecursive("line")!.LocalScale.Z, 3);
        // The target light was switched off in the update. Inactive objects have to be left out,
        // or the search could find the hidden one.
        Assert.Null(hintRoot.FindRecursive("LineLight", includeInactive: false));
        ship.ClearSTH();
        Assert.Null(hintRoot.FindRecursive("line", includeInactive: false));
    }

    /// <summary>The circle of the weapon range is hidden while a device is aimed, and then continues to grow.</summary>
    [Fact]
    public void WeaponRangeOfASelectedShipGrowsIntoView()
    {
        var ship = Own[0];
        SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        var rangeCircle = SceneObject.Find($"SPAuxiliaryHint_SPEI({ship.EntityId})")!.Transform
            .FindRecursive(ResDefine.RN_MaxNormalDeviceShootRange)!;
        ship.ShowOrHideSTHRange(true, 100f);
        // Clearing the hint of another ship must not bring back the circle of this one.
        Enemies[0].ClearSTH();
        Assert.False(rangeCircle.Owner.Active);
        ship.ClearSTH();
        touchRig.Run(0.1f);
        var fullSize = ship.GetMaxNDUpperLimitShootRange() * 2;
        // After 0.1 seconds the circle is visible but still growing, between a tenth and half of
        // its full size. Another 0.5 seconds complete it exactly.
        Assert.InRange(rangeCircle.LocalScale.X, fullSize * 0.1f, fullSize * 0.5f);
        touchRig.Run(0.5f);
        Assert.Equal(fullSize, rangeCircle.LocalScale.X);

        // It stays horizontal when the ship rolls.
        ship.Rotation = Maths.Euler(0, 40, 30);
        touchRig.Run(0.03f);
        // An upward Y of 1 means the circle lies flat, despite the ship's roll of 30 degrees.
        Assert.Equal(1, rangeCircle.Up.Y, 3);
    }
}
