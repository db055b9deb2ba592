using FleetEngine;

namespace FleetClient;

/// <summary>
/// Control scheme for steering a ship by hand: one finger rotates the camera, two zoom. The HUD steers the ship.
/// </summary>
public sealed class BattleOperDrive : BaseBattleOper
{
    private const int MaxFingers = 3;

    private readonly List<Finger> battlefieldFingers = [];

    public override void Update(IReadOnlyList<Finger> fingers)
    {
        base.Update(fingers);
        if (fingers.Count > MaxFingers)
        {
            return;
        }

        battlefieldFingers.Clear();
        for (var i = 0; i < fingers.Count; i++)
        {
            if (!fingers[i].StartedOverUi)
            {
                battlefieldFingers.Add(fingers[i]);
            }
        }

        if (battlefieldFingers is [var first, var second])
        {
            BattleCameraManager.Instance.UpdateTouchValue(CalcFingerHorDistance(first, second), 0);
        }
        else if (battlefieldFingers is [var single])
        {
            BattleCameraManager.Instance.UpdateTouchValue(0, single.Delta.X);
        }

        if (fingers.Count < 2)
        {
            TwoTouchOver();
        }
    }
}
