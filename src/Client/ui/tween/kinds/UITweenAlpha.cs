using FleetClient;
using FleetEngine;

namespace UITweening;

/// <summary>Fades the object: all of it where it has a canvas group, else its own picture.</summary>
[Scripted]
public class UITweenAlpha : UITweenBetween<float>
{
    private Graphic? _myImage;
    private CanvasGroup? _myCanvasGroup;

    public float Value { get; set; }

    protected override float Shown
    {
        get => Exists(_myImage) ? _myImage.Color.A : _myCanvasGroup?.Alpha ?? 0f;
        set
        {
            if (Exists(_myImage))
            {
                _myImage.Color = _myImage.Color with { A = value };
            }
            else if (Exists(_myCanvasGroup))
            {
                _myCanvasGroup.Alpha = value;
            }
        }
    }

    public override void Wake()
    {
        _myImage = GetComponent<Graphic>();
        _myCanvasGroup = GetComponent<CanvasGroup>();
        base.Wake();
    }

    public override void SetValue(float clampedValue) => Value = From + (To - From) * clampedValue;

    public override void PlayAnim()
    {
        if (Exists(_myCanvasGroup))
        {
            _myCanvasGroup.Alpha = Value;
        }
        else
        {
            Shown = Value;
        }
    }
}
