using System.Globalization;
using FleetEngine;

namespace Orv;

/// <summary>
/// Converts frame time to logic steps of 1/30 s. Runs as many steps as needed, however long the frame was. Must use single
/// precision, because rounding decides in which frame a step runs.
/// </summary>
public sealed class XFixedUpdate
{
    /// <summary>Speed of the logic time; 0 pauses it.</summary>
    public float timeScale = 1f;

    /// <summary>Time in seconds that hasn't been used for a step yet.</summary>
    private float unusedTime;

    private bool isStopped;

    internal XFixedUpdate()
    {
    }

    public static XFixedUpdate Instance { get; } = new();

    /// <summary>Number of logic steps since the last <see cref="Destroy"/>, including the current one.</summary>
    public long ClientFrame { get; set; }

    /// <summary>Starts the logic steps at normal speed.</summary>
    public void Init() => (isStopped, timeScale) = (false, 1f);

    /// <summary>Stops the logic steps from the next frame on and resets their count. Keeps the unused time.</summary>
    public void Destroy()
    {
        isStopped = true;
        ClientFrame = 0;
    }

    public void SetTimeScale(float scale) => timeScale = scale;

    /// <summary>Runs the logic steps that are due. Call once per frame.</summary>
    public void LogicUpdate()
    {
        if (isStopped)
        {
            return;
        }

        unusedTime += Clock.Delta * timeScale;
        while (unusedTime >= GlobalDefine.FixedDeltaTime)
        {
            unusedTime -= GlobalDefine.FixedDeltaTime;
            ClientFrame++;
            CodeLoader.Instance.FixedUpdate?.Invoke();
        }
    }

    /// <summary>Returns the number of steps and the time scale, such as "1234/1.0".</summary>
    public string GetFrameCountAndTimeScale() =>
        string.Create(CultureInfo.InvariantCulture, $"{ClientFrame}/{timeScale:f1}");
}
