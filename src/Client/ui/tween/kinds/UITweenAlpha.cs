using FleetClient;
using FleetEngine;

namespace UITweening;

/// <summary>Animates the opacity of the canvas group if the object has one, otherwise that of its graphic.</summary>
[Scripted]
public class UITweenAlpha : UITweenBetween<float>
{
    private Graphic? myImage;
    private CanvasGroup? myCanvasGroup;

    public float Value { get; set; }

    protected override float Shown
    {
        get => Exists(myImage) ? myImage.Color.A : myCanvasGroup?.Alpha ?? 0f;
        set
        {
            if (Exists(myImage))
            {
                myImage.Color = myImage.Color with { A = value };
            }
            else if (Exists(myCanvasGroup))
            {
                myCanvasGroup.Alpha = value;
            }
        }
    }

    public override void Wake()
    {
        myImage = GetComponent<Graphic>();
        myCanvasGroup = GetComponent<CanvasGroup>();
        base.Wake();
    }

    public override void SetValue(float clampedValue) => Value = From + (To - From) * clampedValue;

    public override void PlayAnim()
    {
        if (Exists(myCanvasGroup))
        {
            myCanvasGroup.Alpha = Value;
        }
        else
        {
            Shown = Value;
        }
    }
}
