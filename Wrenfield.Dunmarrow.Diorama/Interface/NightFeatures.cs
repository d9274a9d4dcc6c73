namespace Wrenfield.Dunmarrow.Diorama.Interface;
