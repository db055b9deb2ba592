namespace FleetEngine;

/// <summary>
/// Asset file of a behaviour tree. A task is a JSON object with one key, the name of its class:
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
