namespace Vorniks;

/// <summary>Says what the mark before some names means.</summary>
public sealed class HunterNote() : Paragraph("HUNTERS_ARE_COMPUTER", Theme.Caption);
