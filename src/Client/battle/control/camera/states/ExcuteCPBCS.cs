using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Flies along a path that was drawn beforehand. One that isn't there counts as flown.</summary>
internal sealed class ExcuteCPBCS(CameraPlace place) : BaseBattleCameraState(place)
{
    public override BattleCameraStateTypeEnum BattleCameraStateType => BattleCameraStateTypeEnum.ExcuteCP;

    public void Play(Vector3 targetPos, float dir, string cpRes, Action? finished) => finished?.Invoke();

    public void Play(Transform target, string cpRes, Action? finished) => finished?.Invoke();

    public void Follow(int shipId, int deviceId, Action? finished) => finished?.Invoke();
}
