namespace XPlay;

/// <summary>The part of a hull that a mouth sits on.</summary>
public enum ERoleShapeBelong { None = 0, Forward = 1, Backward = 2, Left = 3, Right = 4 }
