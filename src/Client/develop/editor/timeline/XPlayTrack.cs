using FleetEngine;

namespace XPlay;

/// <summary>A track with the consecutive actions of a skill.</summary>
[SequenceName("Skill Track")]
[SequenceDescription("技能Track")]
[Attachable(typeof(XPlayGroup))]
public sealed class XPlayTrack : CutSceneTrack;
