using System.Text.Json.Serialization;

namespace Orv;

/// <summary>
/// A piece of a skill's timeline, in milliseconds after the cast at every level. The names below are all the classes
/// that a file can ask for.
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
    public long RelativelyStartTime;
    public long RelativelyEndTime;
    public string trackName = "";

    /// <summary>Only tracks can be switched off.</summary>
    public bool isActive = true;
}
