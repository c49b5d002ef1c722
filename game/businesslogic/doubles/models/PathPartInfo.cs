namespace larkmoor.businesslogic.doubles.models;

/// <summary>A piece of the line that joins two tiles: its picture, and where its middle lies on the field.</summary>
public sealed record PathPartInfo(string imageUrl, float posX, float posY);
