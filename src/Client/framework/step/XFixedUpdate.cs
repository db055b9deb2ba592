using System.Globalization;
using FleetEngine;

namespace Orv;

/// <summary>
/// Turns rendered frames into logic steps of 1/30 s: as many as the scaled time holds, however long the frame was. All
/// sums are single precision, which decides the frame that a step falls in.
/// </summary>
public sealed class XFixedUpdate
{
    /// <summary>Multiplies the frame time; 0 stops the steps.</summary>
    public float timeScale = 1f;

    /// <summary>Seconds not yet used up by steps.</summary>
    private float logicTimer;

    private bool isDestroy;

    internal XFixedUpdate()
    {
    }

    public static XFixedUpdate Instance { get; } = new();

    /// <summary>The logic steps since the last <see cref="Destroy"/>, the running one included.</summary>
    public long ClientFrame { get; set; }

    /// <summary>Lets the steps run, at their usual speed.</summary>
    public void Init() => (isDestroy, timeScale) = (false, 1f);

    /// <summary>Stops the steps from the next frame on and counts them anew. Time not used up stays.</summary>
    public void Destroy()
    {
        isDestroy = true;
        ClientFrame = 0;
    }

    public void SetTimeScale(float scale) => timeScale = scale;

    /// <summary>Called once a frame.</summary>
    public void LogicUpdate()
    {
        if (isDestroy)
        {
            return;
        }

        logicTimer += Clock.Delta * timeScale;
        while (logicTimer >= GlobalDefine.FixedDeltaTime)
        {
            logicTimer -= GlobalDefine.FixedDeltaTime;
            ClientFrame++;
            CodeLoader.Instance.FixedUpdate?.Invoke();
        }
    }

    /// <summary>The steps so far and the time scale, as in "1234/1.0".</summary>
    public string GetFrameCountAndTimeScale() =>
        string.Create(CultureInfo.InvariantCulture, $"{ClientFrame}/{timeScale:f1}");
}
