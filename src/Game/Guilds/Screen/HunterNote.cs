namespace Vorniks;

/// <summary>Explains the mark that the names of computer-played hunters begin with.</summary>
public sealed class HunterNote() : Paragraph("HUNTERS_ARE_COMPUTER", Theme.Caption);
