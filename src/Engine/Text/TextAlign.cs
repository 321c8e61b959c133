/*
 * Alignment choices for placing content horizontally and vertically within an area.
 */
namespace Vorniks.Engine;

public enum TextAlign { Left, Centre, Right }

public enum VerticalAlign { Top, Middle, Bottom }
