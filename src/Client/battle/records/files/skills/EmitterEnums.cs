namespace Orv;

/// <summary>Whether an emitter goes with who fires it.</summary>
public enum EEmitterFollowType { FollowOwner = 0, DontFollow = 1 }

public enum EEmitterType { Single = 0, Relay = 1 }

public enum EEmitterBornMouthType { TogetherEmit = 0, InOrder = 1 }

/// <summary>Whether a mouth turns with its muzzle or stays between muzzle and target.</summary>
public enum EMouthOffsetType { MouthDir = 0, TargetDir = 1 }

/// <summary>Which ends of a bullet raise the next emitter.</summary>
public enum ERelayCondi { AnyDestroy = 0, HitDestroy = 1, TimeOrDisOut = 2 }

/// <summary>What the next emitter aims at.</summary>
public enum ERelayTarget { InheritTargetUnit = 0, InheritTargetPos = 1, ChangeTarget = 2 }
