using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Move and attack orders to the selected ships.
public sealed partial class SPSelectManager
{
    private const string HiddenTargetMessage = "处于隐身状态的战舰不可被选为目标";
    private const string TauntedMessage = "当前被嘲讽，无法改变攻击目标";

    /// <summary>Distance between neighbouring ships when several are sent to the same position.</summary>
    private const float Spacing = 50f;

    /// <summary>
    /// Sends the selected ships to a position. Several ships line up at right angles to their course and keep their order
    /// from left to right, so that they don't cross.
    /// </summary>
    public void SetMovePos(Vector3 targetPos)
    {
        targetPos = BattleRDataManager.Instance.SnapToGoal(targetPos);
        if (m_selectedSPs is [var single])
        {
            Send(single, targetPos);
        }
        else if (HasSelected())
        {
            SetMovePosMultie(targetPos);
        }
    }

    /// <summary>
    /// Orders the selected ships to attack a ship. Taunted ships keep their target. Only the first of them says so, as their
    /// messages would cover each other.
    /// </summary>
    public void SetSPTarget(Spaceship targetSP)
    {
        if (!HasSelected())
        {
            return;
        }

        if (targetSP.IsInvisibility())
        {
            CSharpCallLuaPort.Instance.ShowFlutter(HiddenTargetMessage);
            return;
        }

        var hasNotified = false;

        // Iterate over a copy: the local judge (LocalServerManager) answers synchronously, which can change the list.
        foreach (var ship in m_selectedSPs.ToArray())
        {
            if (ship.IsRidicule() && ship.GetTargetSP() != targetSP)
            {
                if (!hasNotified)
                {
                    BattleEvents.HeadMessageAdded.Raise(ship.EntityId, TauntedMessage);
                }

                hasNotified = true;
            }
            else
            {
                BattleCameraManager.Instance.IsPlayerControlled = false;
                ship.ClearPathPoints();
                ProcessorManager.Instance.C2SFightLockTarget(
                    ship.EntityId, targetSP.EntityId, isForce: false, isByPlayer: true);
            }
        }
    }

    private static void Send(Spaceship ship, Vector3 position)
    {
        if (!ship.IsInState(SpaceshipStateIdEnum.Retreating)) // it ignores the order
        {
            BattleCameraManager.Instance.IsPlayerControlled = false;
            ship.SetMovePos(position);
            ship.PlayClickEffect(position);
        }
    }

    private void SetMovePosMultie(Vector3 targetPos)
    {
        var centre = Vector3.Zero;
        foreach (var ship in m_selectedSPs)
        {
            centre += ship.Position / m_selectedSPs.Count;
        }

        centre.Y = 0;
        if (Vector3.DistanceSquared(targetPos, centre) < 1e-10f)
        {
            targetPos = new Vector3(targetPos.X + 1, 0, targetPos.Z + 1);
        }

        var lineDirection = BattleMathf.GetVerticalDir(Maths.Normalize(targetPos - centre));
        foreach (var ship in m_selectedSPs)
        {
            ship.SpaceshipRData.m_projectionLength = Vector3.Dot(lineDirection, ship.Position - centre);
        }

        m_selectedSPs.Sort(static (a, b) =>
            b.SpaceshipRData.m_projectionLength.CompareTo(a.SpaceshipRData.m_projectionLength));
        var position = targetPos + lineDirection * (Spacing * (m_selectedSPs.Count - 1) / 2);
        foreach (var ship in m_selectedSPs)
        {
            Send(ship, BattleRDataManager.Instance.IsOverBFBorder(position, out var clampedPosition) ? clampedPosition
                : position);
            position -= lineDirection * Spacing;
        }
    }
}
