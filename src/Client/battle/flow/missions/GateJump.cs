using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Final shot of a battle whose goal was a jump gate: the ship that arrived there flies through the gate and vanishes in a
/// flash.
/// </summary>
internal static class GateJump
{
    private const float CameraDistance = 190f;
    private const float FlightTime = 3.6f;

    /// <summary>Seconds from the opening of the ship's jump door to its flash, when the ship vanishes.</summary>
    private const float DoorTime = 0.9f;
    private const float DissolveTime = 0.6f;
    private const int Sound = 1108;

    /// <summary>Starts the flight and the camera shot, then calls back. Returns false if no ship is at the gate.</summary>
    public static bool Play(Action<bool> onFinished)
    {
        if (BattleMissionManager.Instance.ReachedArea is not { } gate || FindShipNear(gate) is not { } ship)
        {
            return false;
        }

        Fly(ship, gate with { Y = ship.Position.Y });
        BattleCameraManager.Instance.ChangeBattleOverState(gate, CameraDistance, onFinished);
        return true;
    }

    private static Spaceship? FindShipNear(Vector3 gate) =>
        SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId, RoleTypeEnum.MainViewRole)
            ?.Where(static ship => ship.IsExist()).MinBy(ship => Vector3.DistanceSquared(ship.Position, gate));

    private static void Fly(Spaceship ship, Vector3 gate)
    {
        // A curve that starts in the ship's direction.
        var start = ship.Position;
        var bend = start + ship.Forward * (Vector3.Distance(start, gate) / 2);
        ship.NoneMS();
        new Sequence().Append(Tweens.FromTo(0f, 1f, FlightTime, Move).SetEase(Ease.Linear))
            .Insert(FlightTime - DissolveTime, Tweens.FromTo(
                BattleDefine.SP_MatDisintegValue_Show, BattleDefine.SP_MatDisintegValue_Hide, DissolveTime,
                ship.SetMatDisintegValue))
            .InsertCallback(FlightTime - DoorTime, () =>
            {
                ship.ShowOrHideJumpDoor(true);
                AudioManager.Instance.PlayAudio(Sound, false, ship.RootTran);
            })
            .AppendCallback(() =>
            {
                ship.ShowOrHideJumpDoor(false);
                ship.ShowOrHideEngineAppearance(false);
                ship.ShowOrHideBuffs(false);
            })
            .SetClock(TweenClock.Manual).SetOwner(ship.RootTran!);

        void Move(float t)
        {
            var direction = Vector3.Lerp(bend - start, gate - bend, t);
            ship.SetPosOriginal(Vector3.Lerp(Vector3.Lerp(start, bend, t), Vector3.Lerp(bend, gate, t), t));
            if (direction.LengthSquared() >= ExecuteMove.ZeroLengthSquared)
            {
                ship.RootTran!.Forward = Vector3.Normalize(direction);
            }
        }
    }
}
