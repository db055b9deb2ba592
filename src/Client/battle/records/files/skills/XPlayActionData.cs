using System.Numerics;
using System.Text.Json.Serialization;

namespace Orv;

/// <summary>Action in a skill's timeline, with the data of the current cast.</summary>
public abstract class XPlayActionData : XPlayDirectableData
{
    /// <summary>Value of <see cref="EActionType"/>.</summary>
    public int actionType;

    [JsonIgnore] public int skillIndex;
    [JsonIgnore] public int skillId;
    [JsonIgnore] public int deviceId;
    [JsonIgnore] public int targetUnitId;
    [JsonIgnore] public int muzzleIndex;
    [JsonIgnore] public Vector3 targetPos;

    public void Init(Vector3 targetPos, int skillIndex, int muzzleIndex, int targetUnitId, int skillId, int deviceId)
    {
        (this.targetPos, this.skillIndex, this.muzzleIndex) = (targetPos, skillIndex, muzzleIndex);
        (this.targetUnitId, this.skillId, this.deviceId) = (targetUnitId, skillId, deviceId);
    }
}
