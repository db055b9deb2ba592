/*
 * Fades a UI object: Wake looks up the graphic and the canvas group, SetValue computes the
 * opacity, and PlayAnim writes it to the target.
 */
using FleetClient;
using FleetEngine;

namespace UITweening;

/// <summary>Animates the opacity of the canvas group if the object has one, otherwise that of its graphic.</summary>
[Scripted]
public class UITweenAlpha : UITweenFromTo<float>
{
    private Graphic? graphic;
    private CanvasGroup? canvasGroup;

    public float Value { get; set; }

    protected override float CurrentValue
    {
        get => Exists(graphic) ? graphic.Color.A : canvasGroup?.Alpha ?? 0f;
        set
        {
            if (Exists(graphic))
            {
                // Replaces only the alpha, so the graphic keeps its red, green and blue.
                graphic.Color = graphic.Color with { A = value };
            }
            else if (Exists(canvasGroup))
            {
                canvasGroup.Alpha = value;
            }
        }
    }

    public override void Wake()
    {
        graphic = GetComponent<Graphic>();
        canvasGroup = GetComponent<CanvasGroup>();
        base.Wake();
    }

    /// <summary>
    /// Only stores the result, which PlayAnim then applies. From 1 to 0, a fraction of 0.25 gives
    /// 0.75.
    /// </summary>
    public override void SetValue(float clampedValue) => Value = From + (To - From) * clampedValue;

    public override void PlayAnim()
    {
        if (Exists(canvasGroup))
        {
            canvasGroup.Alpha = Value;
        }
        else
        {
            CurrentValue = Value;
        }
    }
}
