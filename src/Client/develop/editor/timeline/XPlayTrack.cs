using FleetEngine;

namespace XPlay;

/// <summary>Actions of a skill, one after the other.</summary>
[SequenceName("Skill Track")]
[SequenceDescription("技能Track")]
[Attachable(typeof(XPlayGroup))]
public sealed class XPlayTrack : CutSceneTrack;
