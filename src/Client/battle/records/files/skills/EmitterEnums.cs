namespace Orv;

/// <summary>Whether an emitter moves with its owner.</summary>
public enum EEmitterFollowType { FollowOwner = 0, DontFollow = 1 }

public enum EEmitterType { Single = 0, Relay = 1 }

public enum EEmitterBornMouthType { TogetherEmit = 0, InOrder = 1 }

/// <summary>Whether a mouth's offset rotates with the muzzle or with the direction to the target.</summary>
public enum EMouthOffsetType { MouthDir = 0, TargetDir = 1 }

/// <summary>Which ways of a bullet's end trigger the next emitter.</summary>
public enum ERelayCondi { AnyDestroy = 0, HitDestroy = 1, TimeOrDisOut = 2 }

/// <summary>Target of the next emitter.</summary>
public enum ERelayTarget { InheritTargetUnit = 0, InheritTargetPos = 1, ChangeTarget = 2 }
