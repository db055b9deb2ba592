/*
 * Holds the ship model and the messages that change it. Spaceship is the root: it nests grid
 * cells, refit entries, captain positions, subsystems and traits, and requests point back at it by
 * its long id. Some replies return a whole Spaceship or a changed part, while others just echo ids
 * or are empty, so a handler must know which kind it has before it touches stored state.
 * S2CUpdateSpaceships can bring whole ships without a request. Remoulding a subsystem takes two
 * steps: S2CRemouldSubsystem offers newAttr, then C2SConfirmSubsystem settles it.
 */
using ProtoBuf;

namespace PB;

// The player's ships with device grid, refits, captains, subsystems and traits.

public enum SpaceshipMainType
{
    SMT_Drone = 1, SMT_Aircraft = 2, SMT_Frigate = 3, SMT_Destroyer = 4, SMT_Cruiser = 5, SMT_Main = 6, SMT_Titan = 8,
}

/// <summary>
/// Dividing a value by 100 gives its SpaceshipMainType: 302 / 100 = 3 is SMT_Frigate, and 652 / 100
/// = 6 is SMT_Main. A new sub type must stay within its hundred for this to hold. SMT_Titan (8) has
/// no sub type here.
/// </summary>
public enum SpaceshipSubType
{
    SST_DroneFight = 101, SST_DroneSentry = 102, SST_AircraftFight = 201, SST_AircraftBomber = 202, SST_Frigate = 301,
    SST_FrigateAssault = 302, SST_FrigateHeavy = 303, SST_FrigatePhase = 304, SST_DestroyerLight = 401,
    SST_Destroyer = 402, SST_DestroyerIntercept = 403, SST_DestroyerHeavy = 404, SST_DestroyerPhase = 405,
    SST_Cruiser = 501, SST_CruiserIntercept = 502, SST_CruiserAssault = 503, SST_CruiserPhase = 504,
    SST_MainBattle = 601, SST_MainDreadnought = 602, SST_MainBattlePhase = 603, SST_MainLightCarrier = 651,
    SST_MainCarrier = 652, SST_MainCarrierPhase = 653,
}

public enum FlagSkillEffectType { FSET_ACCELERATE = 1, FSET_INVISIBLE = 2, FSET_TELEPORT = 3 }

/// <summary>
/// One cell of the device grid, addressed by row and col. The device is referenced by id and not
/// nested, so its data must be looked up among the Device objects.
/// </summary>
[ProtoContract]
public sealed class LayerGrid : Extensible
{
    /// <summary>
    /// Row 0 is not written to the wire, since protobuf-net skips zero values of members that are
    /// not required; the reader still gets 0 because that is the field's default.
    /// </summary>
    [ProtoMember(1)] public int row;
    [ProtoMember(2)] public int col;
    [ProtoMember(3)] public long deviceId;
    [ProtoMember(4)] public int anchor;
}

[ProtoContract]
public sealed class SubsystemEntry : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int value;
}

/// <summary>
/// A planId with its id and value entries. The same type serves for the current set and for a
/// proposed one, so the member that holds it tells which it is.
/// </summary>
[ProtoContract]
public sealed class SubsystemAttribute : Extensible
{
    [ProtoMember(1)] public int planId;
    [ProtoMember(2)] public List<SubsystemEntry> entries = [];
}

[ProtoContract]
public sealed class SubsystemInfo : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public int subsystemId;
    [ProtoMember(3)] public int row;
    [ProtoMember(4)] public int col;
    [ProtoMember(5)] public int unlocked;
    [ProtoMember(6)] public SubsystemAttribute? attr;
    /// <summary>
    /// Separate from attr so that both sets can travel together; null when the message has none, so
    /// test it before comparing the two.
    /// </summary>
    [ProtoMember(7)] public SubsystemAttribute? newAttr;
    [ProtoMember(8)] public int unlockShow;
}

[ProtoContract]
public sealed class TraitSkill : Extensible
{
    [ProtoMember(1)] public int traitId;
    [ProtoMember(2)] public int level;
}

[ProtoContract]
public sealed class RefitEntry : Extensible
{
    [ProtoMember(1)] public int entryId;
    [ProtoMember(2)] public int level;
    [ProtoMember(3)] public int posIndex;
    [ProtoMember(4)] public int usedAttr;
}

[ProtoContract]
public sealed class CaptainPos : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int captainId;
}

public enum CharacterType
{
    SPACESHIP_CHARACTER = 1, CAPTAIN_CHARACTER = 2, DEFENSE_CHARACTER = 3, FLAG_SKILL_CHARACTER = 4,
}

/// <summary>Trait of a ship or captain.</summary>
[ProtoContract]
public sealed class Character : Extensible
{
    /// <summary>
    /// Required, so protobuf-net writes it even when it is 0; isFlagSkill is optional and goes out
    /// just when it is true.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int characterId;
    [ProtoMember(2, IsRequired = true)] public int level;
    [ProtoMember(3)] public bool isFlagSkill;
}

public enum CharacterTarget { CT_Self = 1, CT_TeamAll = 2, CT_SelfDevice = 3, CT_TeamAllDevice = 4 }

/// <summary>
/// Each name ends in its own value, as in CharacterTrigger7 = 7. Keep the two in step, since the
/// name gives no other hint of which trigger is meant.
/// </summary>
public enum CharacterTrigger
{
    CharacterTrigger1 = 1, CharacterTrigger2 = 2, CharacterTrigger3 = 3, CharacterTrigger4 = 4, CharacterTrigger5 = 5,
    CharacterTrigger6 = 6, CharacterTrigger7 = 7, CharacterTrigger8 = 8, CharacterTrigger9 = 9, CharacterTrigger10 = 10,
    CharacterTrigger11 = 11, CharacterTrigger12 = 12, CharacterTrigger13 = 13, CharacterTrigger14 = 14,
    CharacterTrigger15 = 15, CharacterTrigger16 = 16, CharacterTrigger17 = 17, CharacterTrigger18 = 18,
    CharacterTrigger19 = 19, CharacterTrigger20 = 20,
}

/// <summary>
/// Starts at 0, unlike the other numbered Character enums, so a CharacterCondition that was not set
/// reads as CharacterCondition0 and not as an unnamed value.
/// </summary>
public enum CharacterCondition
{
    CharacterCondition0 = 0, CharacterCondition1 = 1, CharacterCondition2 = 2, CharacterCondition3 = 3,
    CharacterCondition4 = 4, CharacterCondition5 = 5, CharacterCondition6 = 6, CharacterCondition7 = 7,
    CharacterCondition8 = 8, CharacterCondition9 = 9, CharacterCondition10 = 10, CharacterCondition11 = 11,
    CharacterCondition12 = 12, CharacterCondition13 = 13, CharacterCondition14 = 14, CharacterCondition15 = 15,
    CharacterCondition16 = 16, CharacterCondition17 = 17, CharacterCondition18 = 18, CharacterCondition19 = 19,
    CharacterCondition20 = 20, CharacterCondition21 = 21, CharacterCondition22 = 22, CharacterCondition23 = 23,
}

/// <summary>
/// Values run from 1 to 20 and then jump to 101 and 102, so a range check needs both parts: 50
/// would pass a simple 1 to 102 test without being a member.
/// </summary>
public enum CharacterEffectTarget
{
    CharacterEffectTarget1 = 1, CharacterEffectTarget2 = 2, CharacterEffectTarget3 = 3, CharacterEffectTarget4 = 4,
    CharacterEffectTarget5 = 5, CharacterEffectTarget6 = 6, CharacterEffectTarget7 = 7, CharacterEffectTarget8 = 8,
    CharacterEffectTarget9 = 9, CharacterEffectTarget10 = 10, CharacterEffectTarget11 = 11,
    CharacterEffectTarget12 = 12, CharacterEffectTarget13 = 13, CharacterEffectTarget14 = 14,
    CharacterEffectTarget15 = 15, CharacterEffectTarget16 = 16, CharacterEffectTarget17 = 17,
    CharacterEffectTarget18 = 18, CharacterEffectTarget19 = 19, CharacterEffectTarget20 = 20,
    CharacterEffectTarget101 = 101, CharacterEffectTarget102 = 102,
}

public enum CharacterCombatEffect
{
    CharacterCombatEffect1 = 1, CharacterCombatEffect2 = 2, CharacterCombatEffect3 = 3, CharacterCombatEffect4 = 4,
    CharacterCombatEffect5 = 5, CharacterCombatEffect6 = 6, CharacterCombatEffect7 = 7, CharacterCombatEffect8 = 8,
    CharacterCombatEffect9 = 9, CharacterCombatEffect10 = 10, CharacterCombatEffect11 = 11,
    CharacterCombatEffect12 = 12, CharacterCombatEffect13 = 13, CharacterCombatEffect14 = 14,
    CharacterCombatEffect15 = 15, CharacterCombatEffect16 = 16, CharacterCombatEffect17 = 17,
}

/// <summary>
/// Full state of one ship. The lists start empty rather than null, and an empty list leaves nothing
/// on the wire, so the receiver can't tell "none" from "not sent". Through Extensible, fields whose
/// numbers this class does not know are kept and written back when it is serialised again.
/// </summary>
[ProtoContract]
public sealed class Spaceship : Extensible
{
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public int defineId;
    [ProtoMember(3)] public string? name;
    [ProtoMember(4)] public int num;
    [ProtoMember(5)] public long createTime;
    [ProtoMember(6)] public int status;
    [ProtoMember(7)] public int level;
    /// <summary>
    /// A type named Attribute in PB is chosen here over System.Attribute, because members of the
    /// enclosing namespace are found before imported ones.
    /// </summary>
    [ProtoMember(8)] public List<Attribute> attrs = [];
    [ProtoMember(9)] public List<LayerGrid> layerGrid = [];
    [ProtoMember(10)] public List<RefitEntry> refitEntry = [];
    [ProtoMember(11)] public List<CaptainPos> captainPos = [];
    [ProtoMember(12)] public List<SubsystemInfo> subsystem = [];
    [ProtoMember(13)] public List<Character> character = [];
    [ProtoMember(14)] public int battered;
    [ProtoMember(15)] public bool selfDiscipline;
}

[ProtoContract]
public sealed class SpaceshipAttrs : Extensible
{
    [ProtoMember(1)] public long id;
    [ProtoMember(2)] public List<Attribute> attrs = [];
}

/// <summary>
/// Brings warehouse entries and ships in one message. Match ships by Spaceship.id; either list may
/// be empty, which by itself does not show that the player owns none.
/// </summary>
[ProtoContract]
public sealed class S2CUpdateSpaceships : Extensible
{
    [ProtoMember(1)] public List<WarehouseInfo> warehouse = [];
    [ProtoMember(2)] public List<Spaceship> spaceship = [];
}

[ProtoContract]
public sealed class C2SDragDeviceInGrid : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public long deviceId;
    [ProtoMember(3)] public int row;
    [ProtoMember(4)] public int col;
}

/// <summary>
/// The request names one device, yet the reply has room for several changed ones, so go through the
/// whole list. changedShip is null when not sent.
/// </summary>
[ProtoContract]
public sealed class S2CDragDeviceInGrid : Extensible
{
    [ProtoMember(1)] public Spaceship? changedShip;
    [ProtoMember(2)] public List<Device> changedDevices = [];
}

[ProtoContract]
public sealed class C2SUnloadDevice : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public long deviceId;
}

/// <summary>
/// An empty answer: it names neither ship nor device, so the new grid has to come from another
/// message, such as S2CUpdateSpaceships.
/// </summary>
[ProtoContract] public sealed class S2CUnloadDevice : Extensible;

[ProtoContract]
public sealed class C2SSpaceshipUpLevel : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
}

/// <summary>
/// The ship brings its own attrs, while nextAttrs is a second set, so the two must not be merged.
/// C2SSpaceshipNextLevelAttrs asks for nextAttrs alone, without a level-up.
/// </summary>
[ProtoContract]
public sealed class S2CSpaceshipUpLevel : Extensible
{
    [ProtoMember(1)] public Spaceship? spaceship;
    [ProtoMember(2)] public List<Attribute> nextAttrs = [];
    [ProtoMember(3)] public int historyMaxLv;
}

[ProtoContract]
public sealed class C2SSpaceshipNextLevelAttrs : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
}

[ProtoContract]
public sealed class S2CSpaceshipNextLevelAttrs : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public List<Attribute> nextAttrs = [];
}

[ProtoContract]
public sealed class C2SSpaceshipRecycle : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public int unloadRare;
}

[ProtoContract]
public sealed class S2CSpaceshipRecycle : Extensible
{
    [ProtoMember(1)] public List<AwardItem> awardItem = [];
}

[ProtoContract]
public sealed class C2SSpaceshipUpFlagSkill : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
}

[ProtoContract] public sealed class S2CSpaceshipUpFlagSkill : Extensible;

[ProtoContract]
public sealed class C2SSpaceshipRefit : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public int entryId;
}

[ProtoContract]
public sealed class C2SSpaceshipRename : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public string? newName;
}

[ProtoContract]
public sealed class S2CSpaceshipRename : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public string? newName;
}

[ProtoContract]
public sealed class C2SSpaceshipUnlockGrid : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public int row;
    [ProtoMember(3)] public int col;
}

[ProtoContract]
public sealed class S2CSpaceshipUnlockGrid : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    /// <summary>
    /// The one cell concerned, with its own row and col, so it can be matched to a cell in
    /// Spaceship.layerGrid. Null when not sent.
    /// </summary>
    [ProtoMember(2)] public LayerGrid? layerGrid;
}

/// <summary>
/// Gives both device ids but no cell, so the receiver has to find the place by looking for
/// oldDeviceId in the ship's grid.
/// </summary>
[ProtoContract]
public sealed class C2SReplaceDevice : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public long oldDeviceId;
    [ProtoMember(3)] public long newDeviceId;
}

[ProtoContract] public sealed class S2CReplaceDevice : Extensible;

[ProtoContract]
public sealed class C2SSetCaptain : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public int posId;
    [ProtoMember(3)] public int captainId;
}

[ProtoContract]
public sealed class S2CSetCaptain : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public int posId;
    [ProtoMember(3)] public int captainId;
}

[ProtoContract]
public sealed class C2SUnlockSubsystem : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public int subsystemId;
}

[ProtoContract]
public sealed class S2CUnlockSubsystem : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public int subsystemId;
}

[ProtoContract]
public sealed class C2SRemouldSubsystem : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public int subsystemId;
}

[ProtoContract]
public sealed class S2CRemouldSubsystem : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public int subsystemId;
    [ProtoMember(3)] public SubsystemAttribute? newAttr;
}

[ProtoContract]
public sealed class C2SConfirmSubsystem : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public int subsystemId;
    [ProtoMember(3)] public int confirm;
}

[ProtoContract]
public sealed class S2CConfirmSubsystem : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public int subsystemId;
    [ProtoMember(3)] public SubsystemAttribute? attr;
}

[ProtoContract]
public sealed class C2SSpaceshipUpdateAttrs : Extensible
{
    /// <summary>
    /// Several ships can be asked for at once. Match the answers by SpaceshipAttrs.id rather than
    /// by position, as nothing here ties the two orders together.
    /// </summary>
    [ProtoMember(1)] public List<long> id = [];
}

[ProtoContract]
public sealed class S2CSpaceshipUpdateAttrs : Extensible
{
    [ProtoMember(1)] public List<SpaceshipAttrs> spaceshipAttrs = [];
}

[ProtoContract]
public sealed class C2SSpaceshipSubsystemUnlockShow : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public List<int> subsystemId = [];
}

[ProtoContract]
public sealed class S2CSpaceshipSubsystemUnlockShow : Extensible
{
    [ProtoMember(1)] public long spaceshipId;
    [ProtoMember(2)] public List<int> subsystemId = [];
}

[ProtoContract]
public sealed class C2SSpaceshipCharacterUpgrade : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long spaceshipId;
    [ProtoMember(2, IsRequired = true)] public int characterId;
}

[ProtoContract] public sealed class S2CSpaceshipCharacterUpgrade : Extensible;

[ProtoContract]
public sealed class C2SSpaceshipResetRefit : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long spaceshipId;
}

[ProtoContract] public sealed class S2CSpaceshipResetRefit : Extensible;

[ProtoContract]
public sealed class C2SUnloadAllDevices : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long spaceshipId;
}

[ProtoContract]
public sealed class S2CUnloadAllDevices : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long spaceshipId;
}

/// <summary>
/// fleetId is required and goes out even as 0, while shipId is skipped when 0. A message without a
/// shipId therefore names just the fleet, plus items if there are some.
/// </summary>
[ProtoContract]
public sealed class C2SRepair : Extensible
{
    [ProtoMember(1, IsRequired = true)] public int fleetId;
    [ProtoMember(2)] public long shipId;
    [ProtoMember(3)] public List<Tuple2> items = [];
}

[ProtoContract]
public sealed class S2CRepair : Extensible
{
    [ProtoMember(1)] public List<AwardItem> award = [];
}

[ProtoContract]
public sealed class C2SRepairTime : Extensible
{
    [ProtoMember(1)] public List<long> shipId = [];
}

[ProtoContract]
public sealed class S2CRepairTime : Extensible
{
    /// <summary>
    /// Numbered 3 although it is the sole member. The number is part of the wire key, (3 &lt;&lt;
    /// 3) | 2 = 26 for a length-delimited field; renumbering it to 1 would give key 10, and the
    /// peer would no longer find the list.
    /// </summary>
    [ProtoMember(3)] public List<Tuple3> shipTime = [];
}

[ProtoContract]
public sealed class C2SSetupAllDevices : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long shipId;
}

[ProtoContract]
public sealed class S2CSetupAllDevices : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long shipId;
}
