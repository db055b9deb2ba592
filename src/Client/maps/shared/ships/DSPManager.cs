using FleetEngine;

namespace FleetClient;

/// <summary>The ships that stand for the fleets of an inner map.</summary>
public sealed class DSPManager : BaseManager<DSPManager>
{
    public void Init(Transform parentTran)
    {
    }
}
