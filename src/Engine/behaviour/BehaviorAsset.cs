namespace FleetEngine;

/// <summary>
/// A behaviour tree as people write it, in a file of its own. A task is an object with one key, its class:
/// <code>
/// { "BehaviorAsset": { "Root": { "SelectorTask": { "Tasks": [
///   { "SequenceTask": { "Tasks": [{ "HasTarget": {} }, { "TurnTo": { "Speed": 20 } }] } },
///   { "Search": {} },
/// ] } } } }
/// </code>
/// </summary>
public sealed class BehaviorAsset(string name = "") : Asset(name)
{
    [Authored]
    public BehaviorTask? Root { get; set; }
}
