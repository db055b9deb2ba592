using FleetClient;

namespace CustomUI;

/// <summary>Type of a <see cref="UIReference"/> entry. Templates and scripts use the numeric values.</summary>
[Scripted]
public enum ComponentType
{
    UIReference = 0,
    Canvas = 1,
    CanvasGroup = 2,
    ToggleGroupCus = 3,
    LayoutGroupCus = 4,
    ScrollRectCus = 5,
    ScrollbarCus = 6,
    DropdownCus = 7,
    ToggleCus = 8,
    ButtonCus = 9,
    SliderCus = 10,
    InputFieldCus = 11,
    ImageCus = 12,
    RawImageCus = 13,
    TextCus = 14,
    HorizontalLayoutGroupCus = 15,
    ContentSizeFitterCus = 16,
    UIBindEffect = 17,
    UITweenGroupController = 18,
    RectTransform = 19,
    Transform = 20,

    /// <summary>The entry is a number instead of a component.</summary>
    NumberValue = 21,

    /// <summary>The entry is a colour instead of a component.</summary>
    ColorValue = 22,
    VerticalLayoutGroupCus = 23,
    RichText = 24,
    MyPageScrollRectHelper = 25,
    TextMeshText = 26,
    TextMeshInputField = 27,
}
