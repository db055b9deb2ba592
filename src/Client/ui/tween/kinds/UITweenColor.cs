using FleetClient;
using FleetEngine;

namespace UITweening;

/// <summary>
/// Animates the colour of the object's graphic along the shorter way around the colour circle. The result is opaque.
/// </summary>
[Scripted]
public class UITweenColor : UITweenFromTo<Color>
{
    private Graphic? graphic;

    public Color Value { get; set; }

    protected override Color CurrentValue
    {
        get => graphic?.Color ?? default;
        set
        {
            if (Exists(graphic))
            {
                graphic.Color = value;
            }
        }
    }

    public override void Wake()
    {
        graphic = GetComponent<Graphic>();
        base.Wake();
    }

    public override void SetValue(float clampedValue) => Value = Hsv.Lerp(Hsv.FromColor(From), Hsv.FromColor(To), clampedValue);

    public override void PlayAnim() => CurrentValue = Value;
}
