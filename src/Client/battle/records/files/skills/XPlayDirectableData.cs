using System.ComponentModel;
using System.Text.Json.Serialization;

namespace Orv;

/// <summary>
/// Base class of all parts of a skill's timeline. Times are in milliseconds since the cast, at every level. The attributes
/// list all classes that a file may contain.
/// </summary>
[JsonPolymorphic]
[JsonDerivedType(typeof(XPlayCutSceneData), "Orv.XPlayCutSceneData")]
[JsonDerivedType(typeof(XPlayGroupData), "Orv.XPlayGroupData")]
[JsonDerivedType(typeof(XPlayTrackData), "Orv.XPlayTrackData")]
[JsonDerivedType(typeof(XPlayLogActionData), "Orv.XPlayLogActionData")]
[JsonDerivedType(typeof(XPlayEventData), "Orv.XPlayEventData")]
[JsonDerivedType(typeof(XPlayAttackEventData), "Orv.XPlayAttackEventData")]
[JsonDerivedType(typeof(XPlayPlayAnimationData), "Orv.XPlayPlayAnimationData")]
[JsonDerivedType(typeof(XPlayTeleportData), "Orv.XPlayTeleportData")]
[JsonDerivedType(typeof(XPlayPlayEffectData), "Orv.XPlayPlayEffectData")]
[JsonDerivedType(typeof(XPlaySummonData), "Orv.XPlaySummonData")]
[JsonDerivedType(typeof(XPlayPlayAudioData), "Orv.XPlayPlayAudioData")]
public abstract class XPlayDirectableData
{
    [Description("为当前CutScene的相对时间点，例如600，即表示其起始时间点在这个CutScene运行600ms的时候")]
    public long RelativelyStartTime;

    [Description("为当前CutScene的相对时间点，例如1200，即表示其结束时间点在这个CutScene运行1200ms的时候")]
    public long RelativelyEndTime;

    public string trackName = "";

    /// <summary>False to skip a track. Has no effect on groups and single actions.</summary>
    public bool isActive = true;
}
