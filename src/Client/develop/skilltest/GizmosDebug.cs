/*
 * Connects the neighbouring points of Path with lines in each late update; Instance gives access
 * to the component created last.
 */
using System.Numerics;
using FleetEngine;
using XPlay;

namespace Orv;

/// <summary>Draws <see cref="Path"/> as connected debug lines in every frame.</summary>
public sealed class GizmosDebug : Component, FleetEngine.ILateUpdate
{
    public static GizmosDebug? Instance { get; private set; }

    public List<Vector3> Path { get; set; } = [];

    public void LateUpdate()
    {
        // Starts at 1 to look back: three points give two lines, a single point none.
        for (var i = 1; i < Path.Count; i++)
        {
            DrawUtility.G.DrawLine(Path[i - 1], Path[i]);
        }
    }

    protected override void OnCreated() => Instance = this;
}
