namespace Engine;

/// <summary>
/// A picture that stretches between its corners. Measures are in the picture's units.
/// </summary>
/// <param name="Picture">Id of the picture.</param>
/// <param name="Borders">What keeps its size at the four edges, from the piece's own edge.</param>
/// <param name="Bleed">Room around the piece for shadow and trim; it lies outside the rectangle.</param>
/// <param name="Step">The outer part of the edges repeats in steps of this length instead of stretching; 0 = all stretches.</param>
/// <param name="Hem">Width of that outer part.</param>
public sealed record Piece(string Picture, Edges Borders, Edges Bleed = default, float Step = 0, float Hem = 0);
