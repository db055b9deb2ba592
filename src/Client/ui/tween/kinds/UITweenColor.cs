using FleetClient;
using FleetEngine;

namespace UITweening;

/// <summary>
/// Animates the colour of the object's graphic along the shorter way around the colour circle. The result is opaque.
/// </summary>
[Scripted]
public class UITweenColor : UITweenBetween<Color>
{
    private Graphic? myImage;

    public Color Value { get; set; }

    protected override Color Shown
    {
        get => myImage?.Color ?? default;
        set
        {
            if (Exists(myImage))
            {
                myImage.Color = value;
            }
        }
    }

    public override void Wake()
    {
        myImage = GetComponent<Graphic>();
        base.Wake();
    }

    public override void SetValue(float clampedValue) => Value = Hsv.Mix(Hsv.Of(From), Hsv.Of(To), clampedValue);

    public override void PlayAnim() => Shown = Value;
}
